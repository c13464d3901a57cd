/*
 * Adds no columns to its base, so the string key carries the entry.
 */
namespace Petalwheel.Tables;

public sealed class TableNickNameLimit : TableRow<TableNickNameLimit, string>;
