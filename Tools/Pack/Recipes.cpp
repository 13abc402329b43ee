/*
 * Turns source files into the files that the game loads. RecipeFor picks a recipe by extension,
 * and its function sets the asset's made path and, for drawings and fonts, its settings. Results
 * that take work go through the Cache, which is given the bytes they depend on. An SVG text first
 * has its parts and figures put in, then its settings are read from the outcome, and then it is
 * drawn. Sources that can't be used end in a Mistake that names them.
 */
#include "Tools/Pack/Recipes.h"

#include "Engine/Audio/VorbisFile.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Atlas.h"
#include "Tools/Pack/Command.h"
#include "Tools/Pack/Drawing.h"
#include "Tools/Pack/Figures/Figure.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Music.h"

namespace Pack {

using Engine::Files::ReadText;

namespace {

constexpr std::string_view SOUND_EXTENSIONS[] = {".wav", ".mp3"};
constexpr std::string_view PLAIN_TEXTS[] = {".html", ".txt", ".csv", ".json", ".bytes"};

// Without a line break, find gives npos and the whole text is the first line.
std::string firstLine(const std::string& inText) { return inText.substr(0, inText.find('\n')); }

void takeAsItIs(Asset& ioAsset, const Cache&) { ioAsset.made = ioAsset.source; }

void takeRecording(Asset& ioAsset, const Cache&)
{
    try {
        // The object is dropped at once: it is built to see whether the recording can be read. The
        // source itself is then packed unchanged.
        Engine::VorbisFile(Engine::SharedBytes(Engine::Files::Read(ioAsset.source)));
    } catch (const std::runtime_error& failure) {
        throw Mistake(ioAsset.source, 0, failure.what());
    }
    ioAsset.made = ioAsset.source;
}

void drawSprite(Asset& ioAsset, const Cache& inCache)
{
    Drawing drawing = Draw(ioAsset.source, inCache);
    ioAsset.made = std::move(drawing.png);
    ioAsset.file.settings = std::move(drawing.settings);
}

// "KouzanBrushFont.ttf" in the first line names an installed font; a second line may tell which characters are taken
// from it, as "U+20-7E,U+3000-30FF", and a third what the game is told of it: "weight=0.01 fallback=KaishoLatin
// forms=步歩", as Font.h explains.
void takeFont(Asset& ioAsset, const Cache& inCache)
{
    const std::string text = ReadText(ioAsset.source);
    const std::string name = firstLine(text);
    std::filesystem::path font;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("/usr/share/fonts")) {
        if (entry.path().filename() == name)
            font = entry.path();
    }
    if (font.empty())
        throw Mistake(ioAsset.source, 1, "no font of this name is installed (Tools/packages.txt lists those needed)");
    const std::vector<std::string_view> lines = Engine::Strings::Split(text, '\n');
    const std::string characters(lines.size() > 1 ? lines[1] : "");
    ioAsset.file.settings = lines.size() > 2 ? lines[2] : "";
    // Without a list of characters the installed font is taken whole, and hb-subset isn't run.
    if (characters.empty()) {
        ioAsset.made = font;
        return;
    }
    // The key is the whole text, so another font name or other characters make another file.
    ioAsset.made = inCache.Get("font 2", Engine::AsBytes(text), [&](const std::filesystem::path& file) {
        const CommandResult result = RunCommand(
            {"hb-subset", "--layout-features=*", "--unicodes=" + characters, "--output-file=" + file.native(), font});
        if (result.code != 0)
            throw Mistake(ioAsset.source, 2, firstLine(result.output));
    });
}

// Climbs from the file's folder to the nearest one that holds "Parts": for
// Content/Pictures/Cards/A.svg it tries Cards, then Pictures, then Content. The path is made
// absolute first, so that a relative one can climb as far. If no folder fits, the loop ends at the
// root and returns that.
std::filesystem::path contentAround(const std::filesystem::path& inFile)
{
    std::filesystem::path folder = std::filesystem::absolute(inFile).parent_path();
    while (folder.has_relative_path() && !Engine::Files::Exists(folder / "Parts"))
        folder = folder.parent_path();
    return folder;
}

void filmMovie(Asset& ioAsset, const Cache& inCache)
{
    constexpr double SECONDS_OF_DARK = 0.2; // a story's stage is dark before and after it
    ioAsset.made = MakeMovie(ioAsset.source, contentAround(ioAsset.source), inCache, SECONDS_OF_DARK);
}

// Searched from the top. The last row matches any extension, so it must stay last; it is also why
// the search in RecipeFor always finds a row.
constexpr Recipe RECIPES[] = {
    {".svg", ".png", "sprite", drawSprite},   {".spriteatlas", ".spriteatlas", "spriteatlas", DrawAtlas},
    {".png", ".png", "sprite", drawSprite},   {".ogg", ".wav", "sound", takeRecording},
    {".abc", ".wav", "sound", PlayMusic},     {".font", ".asset", "font", takeFont},
    {".view", ".prefab", "view", takeAsItIs}, {".scene", ".scene", "view", takeAsItIs},
    {".mat", ".mat", "material", takeAsItIs}, {".shader", ".shader", "shader", takeAsItIs},
    {".anim", ".anim", "clip", takeAsItIs},   {".movie", ".bytes", "text", filmMovie},
    {"", ".asset", "", takeAsItIs},
};
// Both extensions are empty, so AssetPath leaves the name as it is.
constexpr Recipe PLAIN_TEXT {"", "", "text", takeAsItIs};

// Throws a plain runtime_error, as it doesn't know which file named the part; withParts adds the
// file and the line.
std::string partOf(const std::filesystem::path& inContent, std::string_view inName)
{
    const std::filesystem::path part = inContent / "Parts" / (std::string(inName) + ".svg");
    if (!Engine::Files::Exists(part))
        throw std::runtime_error(Engine::Format("there is no part {}", inName));
    return ReadText(part);
}

// Puts the text of Content/Parts/Icons/Print.svg in the place of "<?part Icons/Print?>", and so on within it; then
// the figures that "<?figure Enrai?>" names.
std::string withParts(std::string inText, const std::filesystem::path& inFile)
{
    constexpr std::string_view END = "?>";
    // Counts replacements of both sorts in one drawing. Parts that name each other would otherwise
    // grow the text without end.
    constexpr int MOST_PARTS = 1000;
    int parts = 0;
    // Parts go first, so a figure named within a part is still found. A part named within a
    // figure's text would stay as it is, for that pass is over.
    for (const auto& [begin, textOf] : {std::pair("<?part ", &partOf), {"<?figure ", &FigureInDrawing}}) {
        // The position isn't moved past what was put in, so the search goes on inside it and finds
        // the parts named there.
        for (size_t at = 0; (at = inText.find(begin, at)) != std::string::npos;) {
            if (++parts > MOST_PARTS)
                throw Mistake(inFile, 0, "its parts name each other in a circle");
            // For "<?part Icons/Print?>" at 10, start is 17 and end is 28, and words takes all 20
            // characters. Without a closing "?>", the name reaches to the end of the text.
            const size_t start = at + std::strlen(begin), end = std::min(inText.find(END, at), inText.size());
            const std::string words = inText.substr(at, end + END.size() - at);
            try {
                inText.replace(at, words.size(), textOf(contentAround(inFile), inText.substr(start, end - start)));
            } catch (const std::runtime_error& failure) {
                const std::string own = ReadText(inFile); // without the lines of its parts
                throw Mistake(inFile, LineAt(own, own.find(words)), failure.what());
            }
        }
    }
    return inText;
}

// What the game reads from the drawing's first element: data-border="24" becomes "border=24,24,24,24".
std::string settingsOf(const std::string& inSvg, const std::filesystem::path& inFile)
{
    const size_t start = inSvg.find("<svg");
    // Without an "<svg", start is npos: min keeps substr in range, and the length is npos - npos =
    // 0. The element is then empty, and so are the settings.
    const std::string element = inSvg.substr(std::min(start, inSvg.size()), inSvg.find('>', start) - start);
    const auto isNumber = [](std::string_view word) { return Engine::Strings::ToFloat(word).has_value(); };
    std::string settings;
    for (const auto& [name, most] : {std::pair<std::string_view, size_t>("border", 4), {"pivot", 2}, {"scale", 1}}) {
        const std::string key = " data-" + std::string(name) + "=\"";
        const size_t found = element.find(key);
        if (found == std::string::npos)
            continue;
        std::string value = element.substr(found + key.size());
        value.resize(std::min(value.find('"'), value.size()));
        const std::vector<std::string_view> numbers = Engine::Strings::Words(value);
        if (numbers.size() > most || !std::ranges::all_of(numbers, isNumber))
            throw Mistake(inFile, 0, Engine::Format("data-{} can't be \"{}\"", name, value));
        std::ranges::replace(value, ' ', ',');
        if (name == "border" && value.find(',') == std::string::npos)
            value = value + ',' + value + ',' + value + ',' + value;
        // The order is that of the loop, not of the drawing: data-scale="2" data-pivot="0.5 0"
        // becomes "pivot=0.5,0 scale=2".
        settings += (settings.empty() ? "" : " ") + std::string(name) + '=' + value;
    }
    return settings;
}

// Decodes the painting as a test and drops the outcome; the file gets the original bytes. A
// painting that fails throws before anything is written.
std::filesystem::path takePainting(const std::filesystem::path& inPng, const Cache& inCache)
{
    const Engine::Bytes bytes = Engine::Files::Read(inPng);
    return inCache.Get("painting 1", bytes, [&](const std::filesystem::path& file) {
        if (!Engine::Picture::Decode(bytes))
            throw Mistake(inPng, 0, "this is no picture that the game can read");
        WriteFile(file, bytes);
    });
}

}

std::string Recipe::AssetPath(const std::filesystem::path& inSource) const
{
    if (assetExtension.empty())
        return inSource;
    const std::filesystem::path bare = std::filesystem::path(inSource).replace_extension();
    // For "hit.mp3.abc", bare is "hit.mp3", which already ends as a sound does and needs no
    // ".wav".
    if (kind == "sound" && Engine::Contains(SOUND_EXTENSIONS, bare.extension().native()))
        return bare;
    // Appended rather than replaced, so that "a.b.svg" becomes "a.b.png" and not "a.png".
    return bare.native() + std::string(assetExtension);
}

std::string Recipe::Kind(const std::filesystem::path& inSource) const
{
    // Dropping the dot needs an extension to be there, which RecipeFor has made sure of for its
    // sources.
    return kind.empty() ? inSource.extension().native().substr(1) : std::string(kind);
}

const Recipe& RecipeFor(const std::filesystem::path& inSource)
{
    const std::string extension = inSource.extension();
    // "notes" has the extension "" and "notes." has ".": neither tells anything.
    if (extension.size() < 2)
        throw Mistake(inSource, 0, "needs an extension that tells what it is");
    // Comes before the table, whose last row would take these texts as ".asset" files.
    if (Engine::Contains(PLAIN_TEXTS, extension))
        return PLAIN_TEXT;
    return *std::ranges::find_if(RECIPES, [&extension](const Recipe& recipe) {
        return recipe.sourceExtension.empty() || recipe.sourceExtension == extension;
    });
}

std::string ReadDrawing(const std::filesystem::path& inSvg) { return withParts(ReadText(inSvg), inSvg); }

// A painting wins over an SVG text of the same name. If neither exists, the SVG path is returned
// all the same, and whoever reads it meets the failure.
std::filesystem::path DrawingAt(const std::filesystem::path& inPath)
{
    const std::filesystem::path painting = inPath.native() + ".png";
    return Engine::Files::Exists(painting) ? painting : std::filesystem::path(inPath.native() + ".svg");
}

double Drawing::Scale() const
{
    // Wrapped in an AssetFile to read the settings by its own rules. A drawing that names no scale
    // has 1.
    return Engine::Strings::ToFloat(Engine::AssetFile {.settings = settings}.Setting("scale")).value_or(1);
}

Drawing Draw(const std::filesystem::path& inFile, const Cache& inCache)
{
    if (inFile.extension() == ".png")
        return {takePainting(inFile, inCache)};
    const std::string text = ReadDrawing(inFile);
    Drawing drawing {.settings = settingsOf(text, inFile)};
    // The key is the text with its parts put in, so a changed part draws anew each drawing that
    // holds it. The scale needs no place in the key, as it comes from that text.
    drawing.png = inCache.Get("svg 1", Engine::AsBytes(text), [&](const std::filesystem::path& file) {
        try {
            WriteFile(file, DrawSvg(text, drawing.Scale()));
        } catch (const BadDrawing& mistake) {
            // The line counts in the text that was drawn. It is right for the source only if
            // nothing was put in; otherwise 0 is given.
            throw Mistake(inFile, text == ReadText(inFile) ? mistake.line : 0, mistake.what());
        }
    });
    return drawing;
}

}
