namespace Skirmish.Framework.Collections;

/// <summary>Helpers for arrays indexed as [row, column].</summary>
public static class TwoDimensionalArrayExtension
{
    public static T[] GetRow<T>(this T[,] array, int rowIndex) =>
        Enumerable.Range(0, array.GetLength(1)).Select(column => array[rowIndex, column]).ToArray();

    public static T[] GetColumn<T>(this T[,] array, int columnIndex) =>
        Enumerable.Range(0, array.GetLength(0)).Select(row => array[row, columnIndex]).ToArray();

    /// <summary>Copies the top left block of the given size. Returns an empty array if the size is out of range.</summary>
    public static T[,] GetInnerTwoDimensionalArray<T>(this T[,] sourceArray, int desiredRowCount, int desiredColumnCount)
    {
        if (desiredRowCount < 0 || desiredRowCount > sourceArray.GetLength(0)) return new T[0, 0];
        if (desiredColumnCount < 0 || desiredColumnCount > sourceArray.GetLength(1)) return new T[0, 0];
        var block = new T[desiredRowCount, desiredColumnCount];
        for (var row = 0; row < desiredRowCount; row++)
            for (var column = 0; column < desiredColumnCount; column++) block[row, column] = sourceArray[row, column];
        return block;
    }

    /// <summary>Flattens the array in row-major order.</summary>
    public static T[] ToRowArray<T>(this T[,] sourceArray) => sourceArray.Cast<T>().ToArray();
}
