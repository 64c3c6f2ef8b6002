namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void initPTypechian(OrderedDictionary<pieces_type, PTypechian> table)
    {
        table.Clear();
        PTypechian.SpressIdCount = 0;
        List<TableRow> rows = [.. GameXmlLoader.rows("TypeGroup", "Types", "item")];
        foreach (TableRow row in rows)
        {
            PTypechian node = new()
            {
                type = (pieces_type)row.integer("id"),
                mName = row.text("name"),
                previous = (pieces_type)row.integer("previous"),
                mHasNext = row.integer("isGroup") == 1,
                mSuppressIdx = row.integer("suppressIdx"),
                mZocTypes = row.integersOrNone("zoc"),
                icon = row.text("icon"),
                RecoverType = row.text("RecoverType") == "" ? 0 : row.number("RecoverType"),
            };
            if (node.mSuppressIdx >= 0) PTypechian.SpressIdCount++;
            row.add(table, node.type, node);
        }
        // A child may stand before its parent, so they are joined last.
        foreach ((TableRow row, PTypechian node) in rows.Zip(table.Values))
        {
            if (node.previous < 0) continue;
            if (!table.TryGetValue(node.previous, out PTypechian? parent)) throw row.fail("previous", $"there is no kind {(int)node.previous}");
            (parent.mNext ??= []).Add(node.type);
        }
    }

    public static void paserPiecesConfig(OrderedDictionary<int, PiecesConfig> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("pieces", "Pieces", "Item"))
        {
            PiecesConfig piece = readPiece(row);
            row.add(table, piece.mIdx, piece);
        }
    }

    /// <summary>What the units are called in any of these languages.</summary>
    public static HashSet<string> unitNames(IEnumerable<string> languages) =>
        [.. languages.SelectMany(code => TableRow.read($"xmlData/{code}/pieces", "Pieces", "Item")).Select(row => row.text("name"))];

    public static void ParserProductConfig(OrderedDictionary<int, ProductConfig> table)
    {
        table.Clear();
        foreach (TableRow row in rows("product", "Config", "item"))
        {
            ProductConfig config = new()
            {
                mItemId = row.integer("id"),
                mProductCd = row.integer("productCD"),
                mStartTurn = row.integer("startTurn"),
                mAiPrefab = row.text("aiPrefabs"),
            };
            foreach (TableRow kind in row.children("productType"))
            {
                var type = (pieces_type)kind.integer("type");
                kind.add(config.productLevel, type, kind.integer("level"));
                kind.add(config.productList, type, [.. (kind.integersOrNone("productList") ?? []).Distinct()]);
            }
            row.add(table, config.mItemId, config);
        }
    }

    public static void ParserTerrainAffectData(OrderedDictionary<int, Dictionary<pieces_type, int[]>> table)
    {
        table.Clear();
        foreach (TableRow row in rows("terrainAffect", "Terrain", "item"))
            row.add(table, row.integer("id"), new Dictionary<pieces_type, int[]>
            {
                [pieces_type.pieces_type_infantry] = [.. row.integers("affect1")],
                [pieces_type.pieces_type_armor] = [.. row.integers("affect2")],
                [pieces_type.pieces_type_Artillery] = [.. row.integers("affect3")],
                [pieces_type.pieces_type_air] = [.. row.integers("affect4")],
                [pieces_type.pieces_type_navy] = [.. row.integers("affect5")],
            });
    }

    public static void ParserCampConfigData(OrderedDictionary<int, CampConfig> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("country", "Countries", "camp"))
        {
            CampConfig camp = new() { mId = row.integer("id"), mName = row.text("name"), mFlagTexture = row.text("flag") };
            foreach (TableRow country in row.children("country"))
                camp.mCountrys.Add(new CountryConfig
                {
                    mId = country.integer("id"),
                    mName = country.text("name"),
                    mFlagTexture = country.text("flag"),
                    mCampConfgId = camp.mId,
                });
            row.add(table, camp.mId, camp);
        }
    }
}
