/*
 * Turns each list of drawings into an MP4 by way of ffmpeg. readShots has every picture drawn and
 * scales its views to the pixels of that drawing, cameraOf writes the filter that moves over one
 * picture, and commandFor chains these with fades into a single command. MakeMovie runs it through
 * the cache, and PackMovies does so for the whole folder.
 */
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Command.h"
#include "Tools/Pack/LooseFiles.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Recipes.h"

// The movies that come with the program (StreamingAssets). Each is written as a list of drawings that fade into one
// another, every one with the part of it that is seen when it comes and when it goes.
namespace Pack {

namespace {

constexpr std::string_view FOLDER = "StreamingAssets/Movies";
constexpr int WIDTH = 1136, HEIGHT = 640, FRAMES_PER_SECOND = 30;
// In seconds. It lies within the time of the shot that comes, so it doesn't make the movie longer.
constexpr double FADE = 0.8;

struct View {
    double left = 0, top = 0, width = 0;
};
struct Shot {
    double seconds; // until the next one fades in
    std::filesystem::path picture;
    View begin, end;
};

// In pixels of a picture that is drawn so many times as large as its text says.
View readView(std::string_view inText, double inScale)
{
    std::vector<double> numbers;
    // A word that is no number becomes -1, and so is refused below together with negative ones.
    for (const std::string_view word : Engine::Strings::Words(inText))
        numbers.push_back(Engine::Strings::ToFloat(word).value_or(-1));
    // The count is tested first, since the least of an empty list is undefined. ForEachLine adds
    // file and line to the message.
    if (numbers.size() != 3 || std::ranges::min(numbers) < 0)
        throw std::runtime_error("a part of a picture is its left and upper edge and its width: \"126 106 1136\"");
    return {numbers[0] * inScale, numbers[1] * inScale, numbers[2] * inScale};
}

std::vector<Shot> readShots(const std::filesystem::path& inFile, const Workplace& inPlace, const Cache& inCache)
{
    std::vector<Shot> shots;
    ForEachLine(inFile, [&](std::string_view line, int) {
        const std::vector<std::string_view> columns = Engine::Strings::Split(line, '|');
        if (columns.size() != 4)
            throw std::runtime_error("a line has four columns");
        const Drawing drawing = Draw(DrawingAt(inPlace.At(std::string(Engine::Strings::Trim(columns[1])))), inCache);
        const double scale = drawing.Scale();
        shots.push_back({Engine::Strings::ToFloat(Engine::Strings::Trim(columns[0])).value_or(0), drawing.png,
                         readView(columns[2], scale), readView(columns[3], scale)});
    });
    return shots;
}

// A value that moves evenly while the picture is seen.
std::string moving(double inFrom, double inTo, double inSeconds)
{
    // "on" is ffmpeg's count of frames. From 0 to 300 in 5 seconds is 300 / (5 * 30) = 2 pixels a
    // frame: "0.000+2.000000*on".
    return Engine::Format("{:.3f}+{:.6f}*on", inFrom, (inTo - inFrom) / (inSeconds * FRAMES_PER_SECOND));
}

// Moves by parts of a pixel, which a plain cut couldn't.
std::string cameraOf(const Shot& inShot, double inSeconds)
{
    constexpr double SHAPE = double(HEIGHT) / WIDTH;
    const View& a = inShot.begin;
    const View& b = inShot.end;
    // Each edge moves by itself, so a view whose width changes zooms as well. The height is never
    // told: it follows from the width in the shape of the movie, so 1136 gives 640.
    const std::string left = moving(a.left, b.left, inSeconds), top = moving(a.top, b.top, inSeconds);
    const std::string right = moving(a.left + a.width, b.left + b.width, inSeconds);
    const std::string bottom = moving(a.top + a.width * SHAPE, b.top + b.width * SHAPE, inSeconds);
    // The filter repeats the picture: as the input's own loop, ffmpeg would read it anew for each frame.
    return Engine::Format("format=yuv420p,loop=-1:1,trim=duration={6:.3f},"
                          "perspective=x0={0}:y0={1}:x1={2}:y1={1}:x2={0}:y2={3}:x3={2}:y3={3}"
                          ":sense=source:eval=frame,scale={4}:{5}",
                          left, top, right, bottom, WIDTH, HEIGHT, inSeconds);
}

std::vector<std::string> commandFor(const std::vector<Shot>& inShots, double inSecondsOfDark,
                                    const std::filesystem::path& inFile)
{
    std::vector<std::string> command {"ffmpeg", "-v", "error", "-y"};
    // Names the stream that holds all shots so far: first the picture [p0] itself, then the result
    // of each fade. A movie of one shot thus needs no fade.
    std::string filters, shown = "[p0]";
    double begin = 0;
    for (size_t i = 0; i < inShots.size(); ++i) {
        const Shot& shot = inShots[i];
        // Each shot but the last runs on while the next one fades in. Shots of 5 and 4 seconds get
        // 5.8 and 4; the fade starts at 5, and the movie lasts 9.
        const double seconds = shot.seconds + (i + 1 < inShots.size() ? FADE : 0);
        for (const std::string& word :
             {std::string("-framerate"), std::to_string(FRAMES_PER_SECOND), std::string("-i"), shot.picture.native()})
            command.push_back(word);
        filters += Engine::Format("[{0}:v]{1}[p{0}];", i, cameraOf(shot, seconds));
        if (i > 0) {
            filters += Engine::Format("{}[p{}]xfade=duration={}:offset={:.3f}[s{}];", shown, i, FADE, begin, i);
            shown = Engine::Format("[s{}]", i);
        }
        // Without FADE, since that part overlaps the next shot. After the loop this is the length
        // of the movie.
        begin += shot.seconds;
    }
    if (inSecondsOfDark > 0) {
        // Comes out of black at the start and ends in it: with 0.5 seconds of dark, a movie of 9
        // seconds begins to fade out at 8.5.
        filters += Engine::Format("{}fade=d={:.3f},fade=t=out:st={:.3f}:d={:.3f}[lit];", shown, inSecondsOfDark,
                                  begin - inSecondsOfDark, inSecondsOfDark);
        shown = "[lit]";
    }
    filters += shown + "format=yuv420p[movie]";
    // The format is named, so it doesn't hang on the ending of inFile. "+faststart" puts the index
    // in front, which lets a player begin before it has the whole file.
    for (const char* word : {"-filter_complex", filters.c_str(), "-map", "[movie]", "-c:v", "libx264", "-preset",
                             "veryfast", "-crf", "23", "-movflags", "+faststart", "-f", "mp4", inFile.c_str()})
        command.emplace_back(word);
    return command;
}

}

std::filesystem::path MakeMovie(const std::filesystem::path& inFile, const std::filesystem::path& inContent,
                                const Cache& inCache, double inSecondsOfDark)
{
    // The pictures are drawn before the cache is asked, because their file names are part of the
    // key.
    const std::vector<Shot> shots = readShots(inFile, {.content = inContent}, inCache);
    std::string source = Engine::Files::ReadText(inFile);
    for (const Shot& shot : shots)
        source += shot.picture.filename();
    // Added only if there is any, so that the key of a movie without dark is just its text and its
    // pictures.
    if (inSecondsOfDark > 0)
        source += Engine::Format("dark {}", inSecondsOfDark);
    // The key says nothing of FADE, the size or the encoder's settings. Only the name beside it,
    // "movie 3", can tell a movie made with others apart.
    return inCache.Get("movie 3", Engine::AsBytes(source), [&](const std::filesystem::path& movie) {
        const CommandResult result = RunCommand(commandFor(shots, inSecondsOfDark, movie));
        // What ffmpeg printed becomes the message. It is about the whole list, so no line is
        // given.
        if (result.code != 0)
            throw Mistake(inFile, 0, result.output);
    });
}

void PackMovies(const Workplace& inPlace)
{
    for (const std::filesystem::path& file : Engine::Files::List(inPlace.At(FOLDER))) {
        WriteIfChanged(inPlace.output / FOLDER / file.filename().replace_extension(".mp4"),
                       Engine::Files::Read(MakeMovie(file, inPlace.content, Cache::Shared())));
    }
}

}
