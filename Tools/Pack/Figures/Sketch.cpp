/*
 * Follows the steps of a piece and gathers what they draw into a Sketch. Each step is read into a
 * Command with its values filled in, and a table picks the method that obeys it; steps that hold
 * others call follow again. The pen's scope (frame, side, layer) is put back after each step,
 * while values and joints stay for later ones, so a joint has to be set before a step that refers
 * to it. New marks go wherever m_marks points: the page, the inside of a mark, or a pattern. A
 * failing step ends the drawing with its file and line.
 */
#include "Tools/Pack/Figures/Sketch.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Tools/Pack/Figures/Pen.h"
#include "Tools/Pack/Figures/Pieces.h"
#include "Tools/Pack/Mistake.h"

#include <numbers>

namespace Pack {

using Engine::Color;
using Engine::Strings::Split;

namespace {

constexpr int DEEPEST = 40;                        // of pieces within pieces
constexpr Color SHADOW {0.24f, 0.08f, 0.31f};      // as it is cast
constexpr Color HOLLOW {0.2f, 0.1f, 0.55f, 0.18f}; // of a fold

// A step with its values filled in, taken apart: "shape coat shade=4 hull ...".
struct Command {
    std::string name;
    std::vector<std::string> words;
    std::vector<std::pair<std::string, std::string>> options;
    // A view of the steps inside the one that was read, not a copy, so that step must outlive the
    // command.
    std::span<const Step> steps;

    const std::string* Option(std::string_view inName) const
    {
        const auto found = Engine::Find(options, inName, [](const auto& option) -> auto& { return option.first; });
        return found ? &found->second : nullptr;
    }
    // None when the option is missing, which is not the same as a written 0: mark passes that
    // difference on for shade and cast, while joint and at put a default in its place.
    std::optional<float> Number(std::string_view inName) const
    {
        return Option(inName) ? std::optional(Pen::Number(*Option(inName))) : std::nullopt;
    }
    Vec2 Pair(std::string_view inName, Vec2 inOtherwise) const
    {
        return Option(inName) ? Pen::Pair(*Option(inName)) : inOtherwise;
    }
    const std::string& First() const
    {
        if (words.empty())
            throw std::runtime_error("something is missing after " + name);
        return words.front();
    }
    std::span<const std::string> Rest() const { return std::span(words).subspan(words.empty() ? 0 : 1); }
};

// Good for one drawing, since Draw moves the values and the sketch out. It must not be copied or
// moved while in use: m_marks first points into the object itself, and a copy would still write to
// the old one's marks.
class Sketcher {
public:
    Sketcher(const Pieces& inPieces, Sketch::Values inValues) : m_pieces(inPieces), m_pen(std::move(inValues)) { }

    Sketch Draw(std::string_view inPiece)
    {
        follow(piece(inPiece).steps);
        // The sort has to be stable, so that marks of one layer stay in the order in which they
        // were drawn. Marks within a mark or a pattern are not sorted here.
        std::ranges::stable_sort(m_sketch.marks, {}, &Mark::layer);
        if (m_pen.HasJoint("head")) {
            m_sketch.face = m_pen.Joint("head").place({});
            m_sketch.faceSize = m_pen.Joint("head").scale;
            // Looked up before the values are moved out below, because layerOf reads the names of
            // the layers from them. A sketch without the joint "head", such as an emblem, needs no
            // layer "thing".
            m_sketch.thingLayer = layerOf("thing");
        }
        m_sketch.values = std::move(m_pen.values);
        return std::move(m_sketch);
    }

private:
    const Step& piece(std::string_view inName) const
    {
        if (const Step* const found = m_pieces.Find(inName))
            return *found;
        throw std::runtime_error(Engine::Format("there is no piece \"{}\"", inName));
    }

    // Whatever a step does to the scope ends with it, so the methods below change frame, side and
    // layer without putting them back. Values are not part of the scope and last beyond the step.
    void follow(std::span<const Step> inSteps)
    {
        for (const Step& step : inSteps) {
            const Pen::Scope before = m_pen.scope;
            try {
                obey(read(step));
            } catch (const Mistake&) {
                // Already names the innermost step that failed; the steps around it must not put
                // their own line in its place.
                throw;
            } catch (const std::exception& failure) {
                const std::string* const who = m_pen.Find("who");
                throw Mistake(*step.file, step.line, (who ? "for " + *who + ", " : "") + failure.what());
            }
            m_pen.scope = before;
        }
    }

    // The first word is taken as it is written, so a step needs at least one word and its name
    // can't come from a value.
    Command read(const Step& inStep) const
    {
        Command command {.name = inStep.words.front(), .steps = inStep.steps};
        for (const std::string& written : std::span(inStep.words).subspan(1)) {
            std::string word = m_pen.Fill(written);
            // Looked for after the values are filled in, so a value can bring an option with it.
            // The first sign splits the word: "a=b=c" is the option a with the value "b=c".
            if (const size_t equals = word.find('='); equals != std::string::npos)
                command.options.emplace_back(word.substr(0, equals), word.substr(equals + 1));
            else
                command.words.push_back(std::move(word));
        }
        return command;
    }

    // Throws for a name that isn't in the table and for an option that the step doesn't list, so
    // that a misspelt one isn't silently passed over. For set, default, use, if and unless, the
    // options are names of values, which no list could hold.
    void obey(const Command& inCommand)
    {
        struct Known {
            void (Sketcher::*follow)(const Command&);
            std::optional<std::string_view> options = {}; // none: whatever there is
        };
        constexpr std::string_view OF_MARKS = "shade cast shadow hem ragged";
        static const std::map<std::string_view, Known> STEPS {
            {"set", {&Sketcher::set}},
            {"default", {&Sketcher::set}},
            {"use", {&Sketcher::use}},
            {"if", {&Sketcher::test}},
            {"unless", {&Sketcher::test}},
            {"left", {&Sketcher::side, ""}},
            {"right", {&Sketcher::side, ""}},
            {"both", {&Sketcher::side, ""}},
            {"layer", {&Sketcher::layer, ""}},
            {"joint", {&Sketcher::joint, "level scale turn along toward aside radius"}},
            {"at", {&Sketcher::at, "turn scale"}},
            {"repeat", {&Sketcher::repeat, "move turn"}},
            {"shape", {&Sketcher::mark, OF_MARKS}},
            {"trim", {&Sketcher::mark, OF_MARKS}},
            {"flat", {&Sketcher::mark, OF_MARKS}},
            {"line", {&Sketcher::mark, OF_MARKS}},
            {"glow", {&Sketcher::mark, OF_MARKS}},
            {"spark", {&Sketcher::mark, OF_MARKS}},
            {"fold", {&Sketcher::fold, ""}},
        };
        const auto step = Engine::Find(STEPS, inCommand.name);
        if (!step)
            throw std::runtime_error("no step begins with \"" + inCommand.name + '"');
        const auto& [follow, options] = *step;
        for (const auto& [name, value] : inCommand.options) {
            if (options && !Engine::Contains(Split(*options, ' '), name))
                throw std::runtime_error(Engine::Format("{} takes no {}=", inCommand.name, name));
        }
        (this->*follow)(inCommand);
    }

    void set(const Command& inCommand)
    {
        for (const auto& [name, value] : inCommand.options) {
            // "set" overwrites, whereas "default" leaves alone what the pen already finds under
            // that name.
            if (inCommand.name == "set" || !m_pen.Find(name))
                m_pen.values[m_pen.Sided(name)] = value;
        }
    }

    // What is set for the pieces holds only within them.
    void use(const Command& inCommand)
    {
        // Counts uses within uses, and a pattern's weaving is one too. Forty may be open at once;
        // the next one throws, which ends a piece that uses itself.
        if (++m_depth > DEEPEST)
            throw std::runtime_error(inCommand.First() + " stands within itself");
        std::vector<Sketch::Values::node_type> hidden;
        for (const auto& [name, value] : inCommand.options) {
            // Both the value for the current side and the general one are taken out, or the former
            // could hide what is given here. With hat=red set, "use Body hat=blue" lets Body read
            // blue, and red is back afterwards. If both names are the same, the second node is
            // empty and inserting it does nothing.
            hidden.push_back(m_pen.values.extract(m_pen.Sided(name)));
            hidden.push_back(m_pen.values.extract(name));
            m_pen.values.emplace(name, value);
        }
        for (const std::string& word : inCommand.words) {
            for (const std::string_view name : Split(word, ',')) {
                // Lets a value choose no piece at all. "use Coat,Belt" follows the two in that
                // order.
                if (name != "no")
                    follow(piece(name).steps);
            }
        }
        for (const auto& [name, value] : inCommand.options)
            m_pen.values.erase(name);
        for (Sketch::Values::node_type& value : hidden)
            m_pen.values.insert(std::move(value));
        --m_depth;
    }

    // Every word must name a value that is set and isn't "no", and every option must list the
    // value it has. "if coat hat=red,blue" holds for a coat with a red or a blue hat; "unless"
    // with the same words runs as soon as one of these fails.
    void test(const Command& inCommand)
    {
        const auto isSet = [this](const std::string& name) { return m_pen.Find(name) && *m_pen.Find(name) != "no"; };
        const auto fits = [this](const auto& option) {
            const std::string* const value = m_pen.Find(option.first);
            return value && Engine::Contains(Split(option.second, ','), *value);
        };
        const bool holds = std::ranges::all_of(inCommand.words, isSet) && std::ranges::all_of(inCommand.options, fits);
        if (holds == (inCommand.name == "if"))
            follow(inCommand.steps);
    }

    void side(const Command& inCommand)
    {
        // Both passes start from this frame; taken from the scope, the second would build on the
        // first.
        const Pen::Frame frame = m_pen.scope.frame;
        for (const int side : {1, -1}) {
            // Skips the side that isn't wanted: "left" passes over 1 and runs with -1, where the
            // point 10,5 lands at -10,5. "right" runs with 1, which mirrors nothing, and "both"
            // runs 1, then -1.
            if (inCommand.name == (side < 0 ? "right" : "left"))
                continue;
            m_pen.scope.side = side;
            m_pen.scope.frame.place = [frame, side](Vec2 point) {
                return frame.place({point.x * float(side), point.y});
            };
            follow(inCommand.steps);
        }
    }

    // A layer's number is its place in the value "layers", counted from 0: in "back,body,thing",
    // thing is 2. The first name is therefore Sketch::BACKDROP.
    int layerOf(std::string_view inName) const
    {
        const std::string all = m_pen.Fill("$layers");
        const std::vector<std::string_view> names = Split(all, ',');
        const auto found = std::ranges::find(names, inName);
        if (found == names.end())
            throw std::runtime_error(Engine::Format("there is no layer {}", inName));
        return int(found - names.begin());
    }

    void layer(const Command& inCommand)
    {
        m_pen.scope.layer = layerOf(inCommand.First());
        follow(inCommand.steps);
    }

    // The last point gives the origin. The joint takes nothing else from the current frame: its
    // turn and scale come from its own options and the joints they name.
    void joint(const Command& inCommand)
    {
        Vec2 origin = m_pen.KnotsOf(inCommand.Rest()).back().place;
        if (const std::string* const other = inCommand.Option("level"))
            origin.y = m_pen.Joint(*other).place({}).y;
        Vec2 scale = inCommand.Pair("scale", Vec2::ONE);
        const float width = scale.x;
        float turn = inCommand.Number("turn").value_or(0) * m_pen.Mirror();
        // Added after the mirroring, as the other joint's turn already has its own side in it.
        if (const std::string* const other = inCommand.Option("along"))
            turn += m_pen.Joint(*other).turn;
        // Turns the joint's y axis to the other joint and stretches it so that 0,100 lands there.
        // If that one lies 250 straight along y, the turn is 0 and scale.y 2.5; if it lies at
        // -100,0 from here, they are 90 and 1. A turn or "along" comes on top, and the y of
        // "scale" is replaced.
        if (const std::string* const other = inCommand.Option("toward")) {
            const Vec2 way = m_pen.Joint(*other).place({}) - origin;
            turn += std::atan2(-way.x, way.y) * 180 / std::numbers::pi_v<float>;
            scale.y = way.Length() / 100;
        }
        scale.x *= m_pen.Mirror();
        // Something round that is turned aside: its middle moves, its edges stay.
        const float aside = inCommand.Number("aside").value_or(0), radius = inCommand.Number("radius").value_or(1);
        const auto place = [=](Vec2 point) {
            // With aside=10 and radius=50, x=0 moves to 10 and x=25 to 32.5, while 50 and anything
            // beyond stay. It happens before the scaling, so it is mirrored along with scale.x.
            point.x += aside * std::max(0.f, 1 - point.x * point.x / (radius * radius));
            return origin + Turned(point * scale, turn);
        };
        // The scale is the width alone and never negative, since it sizes the strokes; mirroring
        // and stretching are in "place".
        m_pen.SetJoint(inCommand.First(), {place, std::abs(width), turn});
    }

    void at(const Command& inCommand)
    {
        Pen::Frame frame = m_pen.FrameOf(inCommand.words);
        // Without any words, First is called for its exception.
        const std::string& point = inCommand.words.empty() ? inCommand.First() : inCommand.words.back();
        Vec2 origin;
        if (point.contains('~')) {
            // The knot is already placed, so the way to it is added after the frame's own placing:
            // the frame keeps its turn and scale, and its origin comes to lie on the knot.
            const Vec2 shift = m_pen.KnotsOf(inCommand.words).back().place - frame.place({});
            // Captures a copy of the old function; a reference to the frame would make the new one
            // call itself.
            frame.place = [place = frame.place, shift](Vec2 point) { return place(point) + shift; };
        } else if (!point.ends_with(':')) {
            origin = Pen::Pair(point);
        }
        m_pen.scope.frame =
            moved(frame, origin, inCommand.Number("turn").value_or(0), inCommand.Pair("scale", Vec2::ONE));
        follow(inCommand.steps);
    }

    void repeat(const Command& inCommand)
    {
        const Pen::Frame frame = m_pen.scope.frame;
        // Each copy is reckoned from the first frame, not from the one before. "repeat 3 move=10,0
        // turn=5" puts origins at 0, 10 and 20 with turns of 0, 5 and 10. A count of 2.5 gives
        // three copies, and 0 or less none.
        for (float i = 0; i < Pen::Number(inCommand.First()); ++i) {
            m_pen.scope.frame =
                moved(frame, inCommand.Pair("move", {}) * i, inCommand.Number("turn").value_or(0) * i, Vec2::ONE);
            follow(inCommand.steps);
        }
    }

    // A point is scaled, then turned, then shifted, and last placed by the outer frame, so the
    // origin itself is neither scaled nor turned by these values. Stroke widths follow the x scale
    // alone.
    static Pen::Frame moved(const Pen::Frame& inFrame, Vec2 inOrigin, float inTurn, Vec2 inScale)
    {
        return {[=](Vec2 point) { return inFrame.place(inOrigin + Turned(point * inScale, inTurn)); },
                inFrame.scale * std::abs(inScale.x), inFrame.turn + inTurn};
    }

    // Where cloth bends: a stroke is a line with the shadow beside it, any other outline only shadow.
    void fold(const Command& inCommand)
    {
        constexpr float BREADTH = 5.5f; // of the shadow, for a line of 1
        const Color color = m_pen.ColorOf(inCommand.First());
        Mark line {.layer = m_pen.scope.layer, .paint = {Paint::Darker(Paint::Darker(color))}};
        Mark shadow {.layer = m_pen.scope.layer, .paint = {Paint::IsDark(color) ? Paint::Glimmer(color) : HOLLOW}};
        Brush brush {"stroke"};
        Strands ignored;
        forEachOutline(inCommand, brush, [&](std::span<const std::string> points) {
            // The brush may change between bars, so one fold can mix strokes with other outlines.
            // A lock's shades and partings are dropped here.
            if (brush.kind != "stroke")
                return shadow.outlines.push_back(Outlines::Tidy(outlineOf(brush, points, ignored)));
            const std::vector<Knot> knots = m_pen.KnotsOf(points);
            const float width = brush.width * m_pen.FrameOf(points).scale;
            line.outlines.push_back(Outlines::Tidy(Outlines::Stroke(knots, width)));
            shadow.outlines.push_back(Outlines::Tidy(Outlines::Crescent(knots, width * BREADTH)));
        });
        // The shadow goes first, so that the line lies over it.
        m_marks->push_back(std::move(shadow));
        if (!line.outlines.empty())
            m_marks->push_back(std::move(line));
    }

    void mark(const Command& inCommand)
    {
        Mark mark {.kind = inCommand.name == "shape" ? Mark::Kind::Shape
                       : inCommand.name == "trim"    ? Mark::Kind::Trim
                       : inCommand.name == "spark"   ? Mark::Kind::Spark
                       : inCommand.name == "glow"    ? Mark::Kind::Glow
                                                     : Mark::Kind::Flat,
                   .layer = m_pen.scope.layer,
                   .paint = paintOf(inCommand.First()),
                   .shade = inCommand.Number("shade"),
                   .cast = inCommand.Number("cast"),
                   .shadow = inCommand.Option("shadow") ? m_pen.ColorOf(*inCommand.Option("shadow")) : SHADOW};
        // Takes away the hem that the cloth brings with it.
        if (const std::string* const hem = inCommand.Option("hem"); hem && *hem == "no")
            mark.paint.hem.reset();
        Strands strands {.shades = {.paint = mark.paint.InShade()},
                         .partings = {.paint = {Paint::Darker(Paint::Darker(mark.paint.color)).WithAlpha(0.85f)}}};
        Brush brush {inCommand.name == "line" ? "stroke" : "curve"};
        forEachOutline(inCommand, brush, [&](std::span<const std::string> points) {
            mark.outlines.push_back(Outlines::Tidy(outlineOf(brush, points, strands)));
            if (const float depth = inCommand.Number("ragged").value_or(0); depth > 0)
                mark.outlines.back() = Outlines::Ragged(mark.outlines.back(), depth);
        });
        // Drawn after the outlines, because these leave the frame in which the inner steps begin.
        mark.within = marksOf([&] { follow(inCommand.steps); });
        // A single lock has no neighbour to be told apart from. The shades go beneath what the
        // inner steps drew, the partings over it.
        if (mark.kind == Mark::Kind::Shape && strands.partings.outlines.size() > 1) {
            mark.within.insert(mark.within.begin(), std::move(strands.shades));
            mark.within.push_back(std::move(strands.partings));
        }
        m_marks->push_back(std::move(mark));
    }

    // How the outlines of a mark are drawn. It stays as it is from one outline to the next, until words change it.
    struct Brush {
        std::string kind;
        float width = 0, radius = 0;

        // Returns the points that follow its own words.
        std::span<const std::string> Take(std::span<const std::string> inWords)
        {
            // In "lock 12 0,0 5,40" the kind is lock, the width 12, and the points start at 0,0. A
            // first word that starts with a letter counts as a kind unless it ends with a colon,
            // which marks a joint.
            if (!inWords.empty() && std::isalpha(inWords.front()[0]) && !inWords.front().ends_with(':')) {
                kind = inWords.front();
                inWords = inWords.subspan(1);
            }
            // A number on its own is a width; points have a comma and joints a colon. After a bar,
            // "| 8 0,0 5,40" changes the width and keeps the kind.
            if (!inWords.empty() && inWords.front().find_first_of(",:") == std::string::npos) {
                width = Pen::Number(inWords.front());
                inWords = inWords.subspan(1);
            }
            return inWords;
        }
    };

    // Each outline between the bars begins in the frame in which the one before it ended, as does what is drawn within.
    void forEachOutline(const Command& inCommand, Brush& ioBrush,
                        const std::function<void(std::span<const std::string>)>& inDraw)
    {
        // Starts on the colour, then on each bar, and steps over it; the words must therefore
        // still hold the colour in front. With nothing after the colour, inDraw gets no points at
        // all.
        for (auto bar = inCommand.words.begin(); bar != inCommand.words.end();) {
            const auto first = bar + 1;
            bar = std::find(first, inCommand.words.end(), "|");
            const std::span<const std::string> points = ioBrush.Take({first, bar});
            inDraw(points);
            m_pen.scope.frame = m_pen.FrameOf(points);
        }
    }

    // What tells the locks of one mark apart.
    struct Strands {
        Mark shades, partings;
    };

    Outline outlineOf(Brush& ioBrush, std::span<const std::string> inPoints, Strands& ioStrands) const
    {
        if (ioBrush.kind == "oval")
            return oval(inPoints);
        std::vector<Knot> knots = m_pen.KnotsOf(inPoints, ioBrush.radius);
        // The radius of the last knot carries over to the next outline, where points may leave it
        // out. An oval returns before this and leaves it unchanged.
        ioBrush.radius = knots.back().radius;
        if (knots.size() < 2)
            throw std::runtime_error("one point makes no " + ioBrush.kind);
        const float width = ioBrush.width * m_pen.FrameOf(inPoints).scale;
        if (ioBrush.kind == "lock") {
            // A lock yields three outlines: its own, and two put aside in ioStrands for mark to
            // place once it knows how many there are.
            ioStrands.shades.outlines.push_back(Outlines::Tidy(Outlines::LockShade(knots, width)));
            ioStrands.partings.outlines.push_back(Outlines::Tidy(Outlines::Parting(knots, width)));
            return Outlines::Lock(knots, width);
        }
        if (ioBrush.kind == "stroke")
            return Outlines::Stroke(knots, width);
        if (ioBrush.kind == "tube")
            return Outlines::Tube(knots);
        if (ioBrush.kind == "band")
            return Outlines::Band(knots);
        if (ioBrush.kind == "hull")
            return Outlines::Hull(knots);
        if (ioBrush.kind == "corners")
            std::ranges::for_each(knots, [](Knot& knot) { knot.isCorner = true; });
        else if (ioBrush.kind != "curve")
            throw std::runtime_error('"' + ioBrush.kind + "\" is no kind of outline");
        return Outlines::Curve(knots);
    }

    // "oval 10,20,8" is a circle, "oval 10,20,8,4" half as high.
    Outline oval(std::span<const std::string> inWords) const
    {
        const Pen::Frame frame = m_pen.FrameOf(inWords);
        const std::vector<std::string_view> numbers = Split(inWords.empty() ? std::string_view() : inWords.back(), ',');
        if (numbers.size() < 3)
            throw std::runtime_error("an oval needs a middle and a radius");
        const Vec2 middle {Pen::Number(numbers[0]), Pen::Number(numbers[1])};
        // With three numbers, back() is the third again, so both radii are the same.
        const Vec2 radii {Pen::Number(numbers[2]), Pen::Number(numbers.back())};
        Outline outline;
        // Makes 72 points, each placed by the frame on its own, so a joint that bends or stretches
        // does so to the oval too.
        for (float degrees = 0; degrees < 360; degrees += 5)
            outline.push_back(frame.place(middle + Turned({1, 0}, degrees) * radii));
        return outline;
    }

    // A cloth is "colour,Pattern,thread,hem"; what it hasn't got is left out.
    Paint paintOf(std::string_view inWord)
    {
        const std::string text(m_pen.Resolve(inWord));
        const std::vector<std::string_view> parts = Split(text, ',');
        Paint paint {m_pen.ColorOf(parts.front())};
        if (parts.size() > 3)
            paint.hem = m_pen.ColorOf(parts[3]);
        // Without a thread or the name of a pattern the cloth stays plain, though it may have a
        // hem.
        if (parts.size() < 3 || parts[1].empty())
            return paint;
        paint.pattern = text;
        // The whole text is the key, so a cloth is woven once per sketch, however many marks wear
        // it.
        if (!m_sketch.patterns.contains(text)) {
            // The pattern is drawn in a fresh scope, or it would take on the place, side and layer
            // of the mark that happened to need it first.
            const Pen::Scope before = std::exchange(m_pen.scope, {});
            const Command weave {.words = {"Pattern/" + std::string(parts[1])},
                                 .options = {{"ground", std::string(parts[0])}, {"thread", std::string(parts[2])}}};
            std::vector<Mark> marks = marksOf([&] { use(weave); });
            // Read after the weaving, so that the pattern's piece can set "tile" itself: use puts
            // back the values given to it as options, not others that were set within.
            m_sketch.patterns.emplace(text, Sketch::Pattern {Pen::Number(m_pen.Fill("$tile")), std::move(marks)});
            m_pen.scope = before;
        }
        return paint;
    }

    // Sends the marks drawn by inDraw into a list of their own. Calls may nest, as each puts back
    // the target it found.
    std::vector<Mark> marksOf(const std::function<void()>& inDraw)
    {
        std::vector<Mark> marks;
        std::vector<Mark>* const before = std::exchange(m_marks, &marks);
        inDraw();
        m_marks = before;
        return marks;
    }

    // Not owned; it must outlive the drawing.
    const Pieces& m_pieces;
    Pen m_pen;
    Sketch m_sketch;
    std::vector<Mark>* m_marks = &m_sketch.marks; // where the next one goes
    int m_depth = 0;
};

}

Sketch Sketch::Of(const Pieces& inPieces, std::string_view inPiece, Values inValues)
{
    return Sketcher(inPieces, std::move(inValues)).Draw(inPiece);
}

}
