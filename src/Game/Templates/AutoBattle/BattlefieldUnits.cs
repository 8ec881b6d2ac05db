/*
 * Builds the vehicles of the auto-battle and the plates of its start positions. Create makes a
 * unit and puts a view into its container; CreateView makes the view alone, and BattleScene hands
 * both to the units container. CreateView joins the vehicle with its side's colour, recoil, death,
 * header and plate, while helpers add dust, tracks, combat components and the header's UI. Group 0
 * is the player and group 1 the enemy; the number also indexes the owner colours. The static
 * plates are shared by all headers.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Combat;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The vehicles of the hex battle on the battlefield, in their side's colour and with a header above them.</summary>
internal static class BattlefieldUnits
{
    /// <summary>How much larger effects are than those of the hex battle's smaller vehicles.</summary>
    public const float EffectScale = 1.9f;

    /// <summary>
    /// Measured from the flight height, so a flying vehicle carries its header higher. The ability
    /// popup in BattlefieldEffects uses it too. It is a distance and independent of EffectScale,
    /// although the numbers are equal.
    /// </summary>
    public const float HeaderHeight = 1.9f;

    /// <summary>
    /// The opacity of 0.4 is the strongest a track gets; Track fades from it to 0 in the same
    /// colour.
    /// </summary>
    private static readonly Color trackColor = Color.Hex("#8A5A2B").WithAlpha(0.4f);

    private static readonly Plate
        frame = new(Palette.Outline) { Radius = 14, ShadowOpacity = 0.4f },
        track = new(Color.Hex("#2A3152")) { Radius = 8 },
        playerHealth = new(Color.Hex("#7BE06B"), Color.Hex("#35B04A")) { Radius = 8, EdgeHighlight = 0.4f },
        enemyHealth = new(Color.Hex("#FF8A70"), Color.Hex("#E8352E")) { Radius = 8, EdgeHighlight = 0.4f };

    /// <summary>A unit that stands at a position.</summary>
    public static UnitBehaviour Create(UpgradedUnitData data, int group, Vector3 position)
    {
        var icons = Host.Current.Assets.Get<SpriteAtlas>("AutoBattlerAbilityIcons");
        var unit = UnitBehaviour.Create(data, group, position, icons);
        var view = CreateView(data, group);
        // The container gets the unit as the parent and is attached before SetView, so the vehicle
        // has its place when it arrives.
        var container = new UnitViewContainer { viewParent = unit.Object };
        unit.With(container);
        container.SetView(view);
        return unit;
    }

    /// <summary>The vehicle of a unit.</summary>
    public static VehicleView CreateView(UpgradedUnitData data, int group)
    {
        // 0 means a ground vehicle. The vehicle, header and wreck are raised by this height, while
        // the plate stays on the ground.
        var height = data.AutoBattlerBody.FlightHeight;
        var vehicle = Units.Vehicle(data.Id, new Look { OutlineColor = Palette.Outline, Brightness = 1.2f });
        vehicle.Root.Scaled(Battlefield.VehicleScale).At(0, height, 0);
        // The first two owner colours become the materials of sides 0 and 1. Init selects by
        // group, so it follows once the materials are filled in.
        var color = new GroupColorBehaviour
        {
            renderers = [vehicle.Root],
            materials = [.. Palette.Owners.Take(2).Select((owner, side) => new GroupColorBehaviour.GroupMaterials(side, owner))],
        };
        color.Init(group);
        var recoil = new RecoilView { gun = vehicle.Turret };
        // The animators are the recoil and every Spin below the vehicle. Another kind of moving
        // part has to be added to this list for the wreck to know of it.
        var (header, wreck) = (new UnitViewBehaviour(), new RagdollDeathView
        {
            particleScale = EffectScale,
            disableView = vehicle.Root.Object,
            rootParent = vehicle.Root.Transform,
            animators = [recoil, .. vehicle.Root.Object.FindAllInChildren<Spin>()],
        });
        // The header component sits on the sign itself, and CreateHeader fills its fields while it
        // builds the UI below.
        var sign = new Sign { MinScale = 1 }.At(0, height + HeaderHeight, 0).With(header).Has(CreateHeader(header, data, group));
        // Group 0 gets an empty model, so the view's plate is set for both groups but has a shape
        // just for the enemy.
        var plate = group == 0 ? new Model() : Plate(group);
        // The death view combines the wreck with a second view that disables the sign, so no
        // header is left hanging over a destroyed vehicle.
        var view = new VehicleView
        {
            data = data,
            body = vehicle.Root,
            turret = vehicle.Turret,
            muzzle = vehicle.Muzzle,
            header = header,
            deathView = new CompositeDeathView
            {
                views = [wreck, new ChangeObjectsStateDeathView { disableObjects = [sign.Object] }],
            },
            plate = plate,
        };
        // For a flying vehicle, the view's dust and tracks remain unset.
        if (height == 0) AddDustAndTracks(view, data.UnitType);
        // The wreck is a child in its own right, 0.3 above the vehicle's height, and the composite
        // death view refers to the same instance.
        return view.Named("View").With(recoil, color, CreateComponents(vehicle, recoil, data.UnitType),
                new HitView { body = vehicle.Root, effectScale = EffectScale })
            .Has(vehicle.Root, sign, plate, wreck.Named("Death").At(0, height + 0.3f, 0), view.deathView);
    }

    private static void AddDustAndTracks(VehicleView view, UnitType type)
    {
        var dust = type == UnitType.Hovercraft ? Effects.Spray() : Effects.Dust();
        // Enabling the view doesn't start the dust; that is left to code that uses view.dust.
        dust.PlaysOnEnable = false;
        view.Has(view.dust = dust.Scaled(EffectScale).At(0, 0.1f, -0.8f));
        if (type == UnitType.Hovercraft) return;
        // A trail on either side, 0.42 from the middle. They stay off until view.tracks is
        // activated. Hovercraft have left the method by now and get spray without tracks.
        var tracks = new Model().Named("Tracks").Has(Track(-0.42f), Track(0.42f)).Inactive();
        view.Has(tracks);
        view.tracks = tracks.Object;
    }

    /// <summary>
    /// Combat components. An attack pairs the pooled muzzle effect, enlarged like the others, with
    /// the sound of the weapon that SquadLooks assigns to the unit type.
    /// </summary>
    private static EntityBehaviour CreateComponents(GunRig vehicle, RecoilView recoil, UnitType type) => new()
    {
        components =
        [
            new MeshesComponent([vehicle.Root]), new AnimatorComponent(recoil),
            new AttackEffectComponent([EffectPool.Template("Muzzle")], EffectScale),
            new AudioContainerComponent([new AudioComponent(AudioPlace.Attack, SquadLooks.WeaponOf(type).Sound)]),
            new HitAudioComponent("hit"),
        ],
    };

    // The strip faces the camera, so its lower edge would be in the ground without the height.
    private static Trail Track(float x) => new Trail
    {
        Width = 0.3f,
        TailWidth = 0.3f,
        Lifetime = 8,
        Colors = Gradient.Of(trackColor.WithAlpha(0), trackColor),
    }.At(x, 0.13f, -0.4f);

    /// <summary>The plate of a start position.</summary>
    public static Model Plate(int group) =>
        Shape("Battlefield/SpawnPoint", new Look { Tint = Palette.Owners[group] }).At(0, 0.035f, 0);

    // The health bar replaces the rest in the battle.
    private static Column CreateHeader(UnitViewBehaviour header, UpgradedUnitData data, int group)
    {
        var assets = Host.Current.Assets;
        header.abilityTemplate = assets.Get<AbilityIconView>("AutoBattler/AbilityIcon");
        // The fitter sizes the column to its content, so the height varies with what is shown, and
        // the pivot decides how the column stands over the vehicle.
        header.layoutGroup = new Column { Spacing = 4 }.At(Center()).With(new ContentFitter { Width = true, Height = true })
            .WhenWide(SetPivot);
        // Starts with the pivot for narrow windows. SetPivot reads header.layoutGroup, so the call
        // has to follow the assignment above.
        SetPivot(isWide: false);
        // Kept in a local because PlaceAbilities switches it whenever the window changes between
        // narrow and wide.
        var abilityLayout = new LayoutOverride();
        header.containerView = new Row { Spacing = 6 }.At(Box(60, 62)).With(new ContentFitter { Width = true }, abilityLayout)
            .WhenWide(PlaceAbilities);
        header.headerObjectView = Group(Box(160, 66),
            Panel(frame, Stretch(30, 10, 0, 10), header.levelText = Text(Small, Stretch(38, 0, 8, 0))),
            Panel(Ornaments.Hexagon(group == 0 ? Blue : Red), Left(33).Sized(70, 70),
                header.typeImage = EmptyImage(Center().Sized(54, 54))));
        // The fill has the same inset of 4 as the track below, so both measure 122 by 20 in the
        // frame of 130 by 28.
        header.healthImage = Panel(group == 0 ? playerHealth : enemyHealth, Stretch(4));
        header.healthImage.FillMode = FillMode.Bar;
        header.healthBarObjectView = Panel(frame, Box(130, 28), Panel(track, Stretch(4)), header.healthImage).Inactive();
        // The icon is looked up by the name of the enum member, so renaming a member of UnitType
        // requires renaming its icon. The label and images that the header shows are assigned by
        // now.
        header.Render(assets.Get<SpriteAtlas>("UnitTypeIconsAtlas")[$"{data.UnitType}"], data.Level, group);
        var icons = assets.Get<SpriteAtlas>("AutoBattlerAbilityIcons");
        // Adds one icon per ability in the order of the data. Without abilities the row stays
        // empty.
        header.AddAbilityViews(
            data.AutoBattlerAbilities.Select(ability => new AbilityIconView.Data(icons[ability.IconId], IsActive: true)));
        return header.layoutGroup.Has(header.containerView, header.headerObjectView, header.healthBarObjectView);

        // The rows of units are close together in a wide window, so the abilities stand beside the level and not above it.
        void PlaceAbilities(bool isWide)
        {
            // Outside the layout, the row no longer adds to the column's height. A pivot of 0 puts
            // its left edge at the right edge of the column; 0.5 centres it.
            abilityLayout.IgnoresLayout = isWide;
            header.containerView.Transform.Pivot = new Vector2(isWide ? 0 : 0.5f, 0.5f);
            header.containerView.At(isWide ? Right(0) : Center());
        }

        // The camera of a tall window looks down more steeply, so the header must be higher to leave the vehicle visible.
        void SetPivot(bool isWide) => header.layoutGroup.Transform.Pivot = new Vector2(0.5f, isWide ? 0.25f : 0.1f);
    }

    /// <summary>
    /// The size of 62 matches the height of the row in CreateHeader. The inner radius of 12 is the
    /// frame's 16 less the inset of 4, which keeps the border equally wide around the corners.
    /// </summary>
    [Template("AutoBattler/AbilityIcon")]
    private static void AbilityIcon(AbilityIconView view) => view.At(Box(62, 62)).Has(
        view.frame = Panel(new Plate(Color.White) { Radius = 16 }, Stretch()),
        Panel(Inset with { Radius = 12, BorderWidth = 0 }, Stretch(4)),
        view.icon = EmptyImage(Stretch(7)));
}
