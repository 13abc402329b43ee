/*
 * Drafts the game's icons as SVG files. The lines of icons.txt are joined from part drawings into
 * pieces of SVG, kept by kind and name; the drafting functions look them up for the rows of the
 * tables and wrap them into whole drawings, one for each path and size. A lookup that fails throws
 * std::out_of_range, which ForEachRow() turns into a mistake of that row. The drawings are
 * gathered in memory and written at the very end, so a mistake leaves no half of a new set behind.
 */
#include "Tools/Pack/Icons.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventKoikoiCardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SpecialVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Tools/Pack/ForEachRow.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Recipes.h"

namespace Pack {

using namespace Morvek;

namespace {

// Pixels of each size level.
constexpr int ITEM_SIZES[] {192, 96, 64};
constexpr int ARTIFACT_SIZES[] {256, 128, 64};
constexpr int SOLDIER_SIZES[] {192, 96, 48};
constexpr int HORSE_SIZES[] {128, 64};
// The place in each list is the level in the path, so horses have levels 0 and 1 and enemies have
// level 0 alone.
constexpr int ENEMY_SIZES[] {96};
constexpr int FOX_SIZE = 360;
// The heights are 8/5 of these, which gives whole pixels: 96, 176 and 400.
constexpr std::pair<const char*, int> CARD_WIDTHS[] {{"m", 60}, {"l", 110}, {"xl", 250}};

// Rows of the equipment table with this id or a higher one are drafted as horses, those below it
// as soldiers.
constexpr int FIRST_HORSE = 10001; // its icon stands for every horse among the items
constexpr std::string_view ENEMY_COLOR = "#5b3a78";

// The lines of icons.txt, as pieces of SVG on a square of 100.
class IconList {
public:
    explicit IconList(const Workplace& inPlace) : m_parts(inPlace.At("Parts/Icons"))
    {
        ForEachLine(inPlace.At("icons.txt"), [this](std::string_view line, int) { readLine(std::string(line)); });
    }

    // By what follows the kind in their lines.
    const std::map<std::string, std::string>& OfKind(const std::string& inKind) { return m_icons[inKind]; }

    // Throws what is missing, for whoever knows the row that needs it.
    const std::string& Get(const std::string& inKind, const auto& inName)
    {
        // The name may be a number or a text, hence the formatting. A kind without any line
        // becomes an empty map here and ends in the same exception as an unknown name.
        const auto icon = Engine::Find(m_icons[inKind], Format("{}", inName));
        if (!icon)
            throw std::out_of_range(Format("this row has no icon: icons.txt needs a line \"{} {}\"", inKind, inName));
        return *icon;
    }

private:
    // A line is a kind, a name and then layers, each the name of a part with or without a colour:
    // "Item 1_30 Jar:#a33 Lid" puts a black Lid over a red Jar, as SVG paints later things on top.
    void readLine(const std::string& inLine)
    {
        std::istringstream words(inLine);
        std::string kind, name;
        if (!(words >> kind >> name))
            throw std::runtime_error("which icon?");
        // A new name starts out empty, so text in it means that an earlier line has drawn this
        // icon.
        std::string& icon = m_icons[kind][name];
        if (!icon.empty())
            throw std::runtime_error("this icon has a line already");
        for (std::string layer; words >> layer;) {
            const size_t colon = layer.find(':');
            const std::filesystem::path part = m_parts / (layer.substr(0, colon) + ".svg");
            if (!Files::Exists(part))
                throw std::runtime_error("there is no drawing " + part.native());
            // The group's color attribute is what currentColor means inside the part, so one
            // drawing can serve in many colours.
            const std::string color = colon == std::string::npos ? "#000" : layer.substr(colon + 1);
            icon += Format("<g color=\"{}\">{}</g>", color, ReadDrawing(part));
        }
    }

    std::filesystem::path m_parts;
    std::map<std::string, std::map<std::string, std::string>> m_icons;
};

// The finished drawings.
class Drafts {
public:
    explicit Drafts(std::string inInks) : m_inks(std::move(inInks)) { }

    void Add(const std::string& inPath, std::string_view inIcon, int inPixels)
    {
        // The view is 3 units wider than the square of 100 on each side, which leaves room for the
        // rim; of 192 pixels the square itself takes about 181. The inks are repeated in each
        // drawing because a filter is looked up by its id within the same document. A path that is
        // added again replaces the earlier drawing.
        m_texts[Format("Assetbundle/Common/Icons/{}.svg", inPath)] =
            Format("<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{0}\" height=\"{0}\" viewBox=\"-3 -3 106 106\">"
                   "{1}<g class=\"print\" filter=\"url(#rim)\">{2}</g></svg>",
                   inPixels, m_inks, inIcon);
    }

    // A flower card: drawn on 100 x 160, within a dark frame that has a rim of bare paper, as icons do.
    void AddCard(int inCardId, std::string_view inIcon)
    {
        // Turns the picture of each fourth card around, so that x = 30 comes to lie at 70. Card 8
        // is turned, card 7 isn't.
        const char* const mirror = inCardId % 4 == 0 ? "transform=\"matrix(-1 0 0 1 100 0)\"" : "";
        for (const auto& [size, width] : CARD_WIDTHS) {
            // The dark stroke covers 0 to 6 from the edge and the light one over it 0 to 2, so 2
            // to 6 stays dark. The picture is clipped at 4, which hides its edge under the frame,
            // and so the frame must come last. One of the raw strings needs a delimiter of its own
            // because its text contains a bracket followed by a quotation mark, which would end
            // it.
            m_texts[Format("Assetbundle/Events/Major/Koikoi/QuestMap/Card/Hanafuda/{:03}/{}.svg", inCardId, size)] =
                Format(R"(<svg xmlns="http://www.w3.org/2000/svg" width="{}" height="{}" viewBox="0 0 100 160">)"
                       R"({}<clipPath id="card"><rect x="4" y="4" width="92" height="152" rx="7"/></clipPath>)"
                       R"(<rect x="3" y="3" width="94" height="154" rx="8" fill="#f6ecd2"/>)"
                       R"svg(<g class="print" clip-path="url(#card)"><g {}>{}</g></g>)svg"
                       R"(<g fill="none"><rect x="3" y="3" width="94" height="154" rx="8" stroke="#24161c" )"
                       R"(stroke-width="6"/><rect x="1" y="1" width="98" height="158" rx="10" stroke="#f6ecd2" )"
                       R"(stroke-width="2"/></g></svg>)",
                       width, width * 8 / 5, m_inks, mirror, inIcon);
        }
    }

    // The pattern's first place takes the size level, its second the name.
    void AddSizes(std::string_view inPattern, const auto& inName, std::string_view inIcon, std::span<const int> inSizes)
    {
        // A pattern can number its places to have the name first: "Item/{1}/{0}" with level 2 and
        // the name 1_30 becomes Item/1_30/2.
        for (size_t level = 0; level < inSizes.size(); ++level)
            Add(Format(inPattern, level, inName), inIcon, inSizes[level]);
    }

    void AddItem(int inType, int inId, std::string_view inIcon)
    {
        AddSizes("Item/{1}/{0}", Format("{}_{}", inType, inId), inIcon, ITEM_SIZES);
    }

    const std::map<std::string, std::string>& Texts() const { return m_texts; } // by their paths

private:
    std::string m_inks;
    std::map<std::string, std::string> m_texts;
};

void draftItems(const Workplace& inPlace, IconList& ioIcons, Drafts& ioDrafts)
{
    for (const auto& [name, icon] : ioIcons.OfKind("Item")) {
        // A name with "_" is one item, its type and its id, and is drafted as it stands. A name
        // without it is a whole type, whose picture the rows below share.
        if (name.contains('_'))
            ioDrafts.AddSizes("Item/{1}/{0}", name, icon, ITEM_SIZES);
    }
    // Nothing is drafted here, as the loop above has done that. The lookup is made for its
    // exception, which reports a consumable without an icon.
    ForEachRow<ConsumableMasterTable>(
        inPlace, [&](auto& row) { ioIcons.Get("Item", Format("{}_{}", int(ItemType::CONSUMABLES), row.BaseId)); });
    // The game asks for these by each row's id, though they share a picture.
    ForEachRow<SwordBgmMasterTable>(inPlace, [&](auto& row) {
        ioDrafts.AddItem(ItemType::SECRETARY_BGM, row.BgmId, ioIcons.Get("Item", int(ItemType::SECRETARY_BGM)));
    });
    // Rows of the same category lead to the same path and the same drawing, so repeating them does
    // no harm.
    ForEachRow<SpecialVoiceMasterTable>(inPlace, [&](auto& row) {
        ioDrafts.AddItem(ItemType::SPECIAL_VOICE, row.Category, ioIcons.Get("Item", int(ItemType::SPECIAL_VOICE)));
    });
}

// Possessed, in the enemy's colour, and facing the player's party.
std::string asEnemy(std::string inSoldier)
{
    constexpr std::string_view COLOR = "<g color=\"";
    // Relies on how readLine() begins an icon: the first layer's colour follows straight after the
    // opening of its group. Just that layer is recoloured, and the others keep their own.
    inSoldier.replace(COLOR.size(), inSoldier.find('"', COLOR.size()) - COLOR.size(), ENEMY_COLOR);
    return Format("<g class=\"foe\" transform=\"matrix(-1 0 0 1 100 0)\">{}</g>", inSoldier);
}

void draftEquipment(const Workplace& inPlace, IconList& ioIcons, Drafts& ioDrafts)
{
    const std::string fineInks = ReadDrawing(inPlace.At("Parts/Icons/Fine.svg"));
    for (const auto& [type, soldier] : ioIcons.OfKind("Soldier")) {
        for (size_t level = 0; level < std::size(SOLDIER_SIZES); ++level) {
            // The further inks go into the largest size alone and must precede the soldier in its
            // text.
            ioDrafts.Add(Format("Equipment/Soldier/atlas-Equip-Soldier-Level{}.spriteatlas/{}", level, type),
                         level == 0 ? fineInks + soldier : soldier, SOLDIER_SIZES[level]);
        }
        ioDrafts.AddSizes("Equipment/Enemy/atlas-Equip-Enemy-Level{}.spriteatlas/{}", type, asEnemy(soldier),
                          ENEMY_SIZES);
    }
    ForEachRow<EquipMasterTable>(inPlace, [&](auto& row) {
        if (row.EquipId >= FIRST_HORSE) {
            // A horse gets no drawing of its own among the items, so the row ends here.
            ioDrafts.AddSizes("Equipment/Horse/atlas-Horse-Level{}.spriteatlas/{}", row.EquipId,
                              ioIcons.Get("Horse", row.EquipId), HORSE_SIZES);
            return;
        }
        const std::string& soldier = ioIcons.Get("Soldier", row.Type);
        // The rank is painted first and thus lies behind. The soldier shrinks to 78 units and
        // covers 11 to 89 across and 8 to 86 down, which leaves the rank visible around him.
        const std::string ranked =
            Format("{}<g transform=\"translate(11 8) scale(0.78)\">{}</g>", ioIcons.Get("Rank", row.Rarity), soldier);
        const std::string item = Format("{}_{}", int(ItemType::EQUIP), row.EquipId);
        // Levels 0 and 1 show the rank; level 2 is added separately below.
        ioDrafts.AddSizes("Item/{1}/{0}", item, ranked, std::span(ITEM_SIZES).first(2));
        // At the smallest size the first of a type stands for all its ranks, so it shows none.
        ioDrafts.Add(Format("Item/{}/2", item), soldier, ITEM_SIZES[2]);
    });
}

}

std::filesystem::path DraftIcons(const Workplace& inPlace)
{
    IconList icons(inPlace);
    Drafts drafts(ReadDrawing(inPlace.At("Parts/Icons/Print.svg")));
    draftItems(inPlace, icons, drafts);
    draftEquipment(inPlace, icons, drafts);
    // Each relic is drafted twice, since the game looks for it under two paths; both have the same
    // sizes.
    ForEachRow<ArtifactMasterTable>(inPlace, [&](auto& row) {
        const std::string& icon = icons.Get("Artifact", row.ArtifactId);
        drafts.AddSizes("Artifact/{1}/{0}", row.ArtifactId, icon, ARTIFACT_SIZES);
        drafts.AddSizes("Equipment/Artifact/atlas-Artifact-Level{}.spriteatlas/{}", row.ArtifactId, icon,
                        ARTIFACT_SIZES);
    });
    ForEachRow<EventKoikoiCardMasterTable>(
        inPlace, [&](auto& row) { drafts.AddCard(row.CardId, icons.Get("Card", row.CardId)); });
    // He is shown far larger than an icon, with an outline to match.
    for (const auto& [pose, fox] : icons.OfKind("Fox"))
        drafts.Add("Fox/" + pose, Format("<g stroke-width=\"1.6\">{}</g>", fox), FOX_SIZE);
    const std::filesystem::path folder = inPlace.output / "icons";
    // By now each row has found its icon, for otherwise an exception would have ended this
    // function before anything was written.
    WriteDrafts(drafts.Texts(), folder);
    return folder;
}

}
