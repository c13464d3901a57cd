/*
 * Turns a system setting such as a locale variable into an English language name and a
 * three-letter country code. OfSystem takes the first of its three variables that is neither
 * missing nor empty, so LC_ALL wins over LANG, and hands it to Parse. Parse cuts the setting up
 * and looks its parts up in two text tables through Find. A language that is not in the table
 * becomes English, a country that is not there becomes the empty text.
 */
namespace Petalwheel.Engine;

/// <summary>The player's language by its English name, and the country by its three letters; empty when unknown.</summary>
public readonly record struct Locale(string Language, string Region)
{
    /// <summary>
    /// Codes stand here in capitals and in Languages in small letters. Parse relies on that
    /// difference.
    /// </summary>
    const string Regions = """
        AD:AND AE:ARE AF:AFG AG:ATG AI:AIA AL:ALB AM:ARM AO:AGO AQ:ATA AR:ARG AS:ASM AT:AUT AU:AUS AW:ABW AX:ALA AZ:AZE BA:BIH BB:BRB BD:BGD
        BE:BEL BF:BFA BG:BGR BH:BHR BI:BDI BJ:BEN BL:BLM BM:BMU BN:BRN BO:BOL BQ:BES BR:BRA BS:BHS BT:BTN BV:BVT BW:BWA BY:BLR BZ:BLZ CA:CAN
        CC:CCK CD:COD CF:CAF CG:COG CH:CHE CI:CIV CK:COK CL:CHL CM:CMR CN:CHN CO:COL CR:CRI CU:CUB CV:CPV CW:CUW CX:CXR CY:CYP CZ:CZE DE:DEU
        DJ:DJI DK:DNK DM:DMA DO:DOM DZ:DZA EC:ECU EE:EST EG:EGY EH:ESH ER:ERI ES:ESP ET:ETH FI:FIN FJ:FJI FK:FLK FM:FSM FO:FRO FR:FRA GA:GAB
        GB:GBR GD:GRD GE:GEO GF:GUF GG:GGY GH:GHA GI:GIB GL:GRL GM:GMB GN:GIN GP:GLP GQ:GNQ GR:GRC GS:SGS GT:GTM GU:GUM GW:GNB GY:GUY HK:HKG
        HM:HMD HN:HND HR:HRV HT:HTI HU:HUN ID:IDN IE:IRL IL:ISR IM:IMN IN:IND IO:IOT IQ:IRQ IR:IRN IS:ISL IT:ITA JE:JEY JM:JAM JO:JOR JP:JPN
        KE:KEN KG:KGZ KH:KHM KI:KIR KM:COM KN:KNA KP:PRK KR:KOR KW:KWT KY:CYM KZ:KAZ LA:LAO LB:LBN LC:LCA LI:LIE LK:LKA LR:LBR LS:LSO LT:LTU
        LU:LUX LV:LVA LY:LBY MA:MAR MC:MCO MD:MDA ME:MNE MF:MAF MG:MDG MH:MHL MK:MKD ML:MLI MM:MMR MN:MNG MO:MAC MP:MNP MQ:MTQ MR:MRT MS:MSR
        MT:MLT MU:MUS MV:MDV MW:MWI MX:MEX MY:MYS MZ:MOZ NA:NAM NC:NCL NE:NER NF:NFK NG:NGA NI:NIC NL:NLD NO:NOR NP:NPL NR:NRU NU:NIU NZ:NZL
        OM:OMN PA:PAN PE:PER PF:PYF PG:PNG PH:PHL PK:PAK PL:POL PM:SPM PN:PCN PR:PRI PS:PSE PT:PRT PW:PLW PY:PRY QA:QAT RE:REU RO:ROU RS:SRB
        RU:RUS RW:RWA SA:SAU SB:SLB SC:SYC SD:SDN SE:SWE SG:SGP SH:SHN SI:SVN SJ:SJM SK:SVK SL:SLE SM:SMR SN:SEN SO:SOM SR:SUR SS:SSD ST:STP
        SV:SLV SX:SXM SY:SYR SZ:SWZ TC:TCA TD:TCD TF:ATF TG:TGO TH:THA TJ:TJK TK:TKL TL:TLS TM:TKM TN:TUN TO:TON TR:TUR TT:TTO TV:TUV TW:TWN
        TZ:TZA UA:UKR UG:UGA UM:UMI US:USA UY:URY UZ:UZB VA:VAT VC:VCT VE:VEN VG:VGB VI:VIR VN:VNM VU:VUT WF:WLF WS:WSM YE:YEM YT:MYT ZA:ZAF
        ZM:ZMB ZW:ZWE
        """;

    /// <summary>
    /// A name must be one word, since Find splits at blanks. Several codes may share a name, as nb,
    /// nn and no do.
    /// </summary>
    const string Languages = """
        af:Afrikaans ar:Arabic be:Belarusian bg:Bulgarian ca:Catalan cs:Czech da:Danish de:German el:Greek en:English es:Spanish et:Estonian
        eu:Basque fi:Finnish fo:Faroese fr:French he:Hebrew hi:Hindi hu:Hungarian id:Indonesian is:Icelandic it:Italian ja:Japanese ko:Korean
        lt:Lithuanian lv:Latvian nb:Norwegian nl:Dutch nn:Norwegian no:Norwegian pl:Polish pt:Portuguese ro:Romanian ru:Russian sk:Slovak
        sl:Slovenian sr:Serbian sv:Swedish th:Thai tr:Turkish uk:Ukrainian vi:Vietnamese zh:Chinese
        """;

    /// <summary>The program itself runs without any culture, so the system's own setting is read.</summary>
    public static Locale OfSystem() =>
        Parse(new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => !string.IsNullOrEmpty(value)));

    /// <summary>Reads a setting such as "de_AT.UTF-8".</summary>
    public static Locale Parse(string? setting)
    {
        // "de_AT.UTF-8" loses its ending and gives "de" and "AT". Null gives one empty part, which
        // matches no entry.
        var parts = (setting ?? "").Split('.', '@')[0].Split('_', '-');
        // The country is the last part, so "zh_Hant_TW" gives TWN. A lone "de" is first and last
        // at once, but finds no country because its letters are small.
        return new Locale(Find(Languages, parts[0]) ?? "English", Find(Regions, parts[^1]) ?? "");
    }

    /// <summary>
    /// Blanks and line breaks both part the entries. The comparison is exact in case, and a code
    /// without an entry gives null, which lets Parse choose its fallback.
    /// </summary>
    static string? Find(string table, string code) =>
        table.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':')).FirstOrDefault(entry => entry[0] == code)?[1];
}
