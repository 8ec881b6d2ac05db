using Skirmish.Data;

namespace Skirmish.Ui.Screens.Commands;

/// <summary>Stored by a finished game mode: the commands that run instead of opening the main menu.</summary>
public sealed record MetaPipelineEnterData(Stack<ILayoutCommand> OnEnterLayoutCommands, bool CanShowOffers) : IShowOfferData;
