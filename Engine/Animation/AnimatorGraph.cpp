/*
 * Turns the text of a graph into nodes, layers, parameters and clips, and looks them up by name or
 * hash. Reading has two passes: the first goes down the lines, adds a node for each layer, machine
 * and state, and queues the transitions; the second connects those once all nodes exist.
 * Indentation decides which machine a line belongs to, through a stack of open machines. Nodes and
 * parameters are referred to by their index, which holds because the reader only ever appends. Any
 * failure ends the reading, and the unfinished graph is destroyed.
 */
#include "Engine/Animation/AnimatorGraph.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"

namespace Engine {

namespace {
std::map<std::string_view, StateBehaviour::Maker>& makers()
{
    // Made at the first call, so registering during static initialisation works in whatever order
    // the files come, and not deleted, so it outlasts other statics. The keys are views: a
    // registered name must live as long, as a literal does.
    static auto* s_makers = new std::map<std::string_view, StateBehaviour::Maker>;
    return *s_makers;
}
}

// The first maker of a name stays; a second one under the same name is dropped and gives false.
bool StateBehaviour::add(const char* inName, Maker inMaker) { return makers().emplace(inName, inMaker).second; }

Shared<StateBehaviour> StateBehaviour::Create(std::string_view inName)
{
    const auto maker = Find(makers(), inName);
    return maker ? (*maker)() : nullptr;
}

class AnimatorGraphReader {
public:
    AnimatorGraphReader(AnimatorGraph& outGraph, const AssetReferences* inReferences)
        : m_graph(outGraph), m_references(inReferences)
    {
    }

    void Read(std::string_view inText, const std::string& inFile)
    {
        try {
            for (std::string_view line : Strings::Split(inText, '\n')) {
                ++m_line;
                // A '#' cuts the line wherever it stands, so no name or argument can contain one.
                line = line.substr(0, line.find('#'));
                if (!Strings::Trim(line).empty())
                    readLine(int(line.find_first_not_of(' ')), Strings::Trim(line));
            }
            if (m_graph.m_layers.empty())
                throw std::runtime_error("A graph needs a layer");
            // Transitions may name nodes that stand further down.
            for (const Pending& pending : m_pending) {
                // Set back to the line of the transition, so that a failure in connect reports
                // that line and not the last of the file.
                m_line = pending.line;
                connect(pending);
            }
        } catch (const std::runtime_error& failure) {
            throw std::runtime_error(Format("{}:{}: {}", inFile, m_line, failure.what()));
        }
    }

private:
    using Graph = AnimatorGraph;
    // A transition that waits for the second pass. It keeps its machine because the stack of open
    // machines has moved on by then.
    struct Pending {
        int line;
        int machine;
        std::string text;
    };

    void readLine(int inIndent, std::string_view inLine)
    {
        const std::vector<std::string_view> words = Strings::Words(inLine);
        static const std::map<std::string_view, Graph::ParameterKind> KINDS {
            {"int", Graph::ParameterKind::Int},
            {"float", Graph::ParameterKind::Float},
            {"bool", Graph::ParameterKind::Bool},
            {"trigger", Graph::ParameterKind::Trigger}};
        if (const auto kind = Find(KINDS, words[0]); kind && words.size() > 1) {
            // "int State = 0" takes its fourth word, 0. A word that is no number counts as 1 when
            // it is "true" and as 0 otherwise; without a value it is 0.
            const float initial = words.size() > 3 ? Strings::ToFloat(words[3]).value_or(words[3] == "true") : 0;
            m_graph.m_parameters.push_back({std::string(words[1]), *kind, initial});
            return;
        }
        if (words[0] == "clip") {
            const std::string_view clip = inLine.substr(words[0].size());
            m_graph.m_clips.push_back(m_references ? AnimationClip::Parse(clip, *m_references)
                                                   : AnimationClip::Parse(clip));
            return;
        }
        // Closes the machines that this line doesn't stand below. With Base at 0 and Fight at 2, a
        // line at 4 stays in Fight, while one at 2 closes Fight and belongs to Base. Parameters
        // and clips have returned before this, so they close nothing.
        while (!m_machines.empty() && inIndent <= m_machines.back().first)
            m_machines.pop_back();
        if (words[0] == "layer") {
            if (words.size() < 2)
                throw std::runtime_error("A layer needs a name");
            // Must come before the layer is stored, as addNode also sets m_weight from the options
            // of this line.
            const int root = addNode(words, true);
            m_graph.m_layers.push_back({std::string(words[1]), m_weight, root});
            m_machines.emplace_back(inIndent, root);
            return;
        }
        if (m_machines.empty())
            throw std::runtime_error("States and transitions stand below a layer");
        if (words[0] == "state" || words[0] == "machine") {
            if (words.size() < 2)
                throw std::runtime_error("A state needs a name");
            const int node = addNode(words, words[0] == "machine");
            // A state is not opened, so what is indented below it still belongs to the machine
            // around it.
            if (words[0] == "machine")
                m_machines.emplace_back(inIndent, node);
            return;
        }
        if (words.size() < 3 || words[1] != "->")
            throw std::runtime_error(Format("\"{}\" begins nothing that a graph knows", words[0]));
        m_pending.push_back({m_line, m_machines.back().second, std::string(inLine)});
    }

    // Appends a node below the innermost open machine and returns its index. The parent is already
    // stored, so its path is complete: "Base.Fight" and "Idle" give "Base.Fight.Idle".
    int addNode(const std::vector<std::string_view>& inWords, bool inIsMachine)
    {
        const int index = int(m_graph.m_nodes.size());
        Graph::Node node;
        node.name = inWords[1];
        node.isMachine = inIsMachine;
        node.parent = m_machines.empty() ? Graph::NONE : m_machines.back().second;
        node.path =
            node.parent == Graph::NONE ? node.name : m_graph.m_nodes[size_t(node.parent)].path + "." + node.name;
        node.nameHash = Graph::Hash(node.name);
        node.pathHash = Graph::Hash(node.path);
        // Reset for each node, or a layer without a weight would take over that of an earlier one.
        m_weight = 1;
        for (size_t i = 2; i < inWords.size(); ++i)
            readOption(node, inWords[i]);
        // The first child becomes the start of its machine, be it a state or another machine.
        if (node.parent != Graph::NONE && m_graph.m_nodes[size_t(node.parent)].start == Graph::NONE)
            m_graph.m_nodes[size_t(node.parent)].start = index;
        m_graph.m_nodes.push_back(std::move(node));
        return index;
    }

    void readOption(Graph::Node& outNode, std::string_view inWord)
    {
        const size_t equals = inWord.find('=');
        const std::string_view name = inWord.substr(0, equals);
        const std::string_view value = equals == std::string_view::npos ? "" : inWord.substr(equals + 1);
        if (name == "clip") {
            outNode.clip = value;
        } else if (name == "speed") {
            outNode.speed = number(value);
        } else if (name == "speed-by") {
            // Resolved at once, unlike the conditions of transitions, so the parameter must be
            // declared further up.
            outNode.speedParameter = int(parameter(value));
        } else if (name == "weight") {
            m_weight = number(value);
        } else if (name == "behaviour") {
            // "Report(now)" splits into "Report" and "now". Without a bracket both minimums end at
            // the size of the value, which leaves the argument empty.
            const size_t bracket = std::min(value.find('('), value.size());
            const std::string_view argument = value.substr(std::min(bracket + 1, value.size()));
            const std::string behaviour(value.substr(0, bracket));
            // Makes one and throws it away, just to have an unknown name fail here, with its line.
            if (!StateBehaviour::Create(behaviour))
                throw std::runtime_error(Format("There is no behaviour \"{}\"", behaviour));
            outNode.behaviours.push_back({behaviour, std::string(argument.substr(0, argument.find(')')))});
        } else {
            throw std::runtime_error(Format("A state has no \"{}\"", name));
        }
    }

    // Both ends are looked up among the direct children of the machine, so a transition can't
    // reach into a nested one. The words "exit" as target and "any" as source come before states
    // of those names. readLine has made sure of the first three words.
    void connect(const Pending& inPending)
    {
        std::vector<std::string_view> words = Strings::Words(inPending.text);
        Graph::Transition transition;
        if (words[2] != "exit")
            transition.target = child(inPending.machine, words[2]);
        const std::string_view source = words[0];
        words.erase(words.begin(), words.begin() + 3);
        for (size_t i = 0; i < words.size(); ++i) {
            if (words[i] == "again") {
                transition.mayRepeat = true;
            } else if (words[i] == "at" && i + 1 < words.size()) {
                ++i;
                transition.exitTime = words[i] == "end" ? 1 : number(words[i]);
            } else if (words[i] == "for" && i + 1 < words.size()) {
                ++i;
                transition.duration = number(words[i].substr(0, words[i].find('s')));
            } else {
                // Gives the last word that the condition used; the loop then steps to the one
                // behind it.
                i = readCondition(words, i, transition);
            }
        }
        Graph::Node& machine = m_graph.m_nodes[size_t(inPending.machine)];
        if (source == "any")
            machine.anyTransitions.push_back(std::move(transition));
        else
            m_graph.m_nodes[size_t(child(inPending.machine, source))].transitions.push_back(std::move(transition));
    }

    // "State = 1," "!IsOpen" "Open": returns the position of its last word.
    size_t readCondition(const std::vector<std::string_view>& inWords, size_t inFirst, Graph::Transition& outTransition)
    {
        using Test = Graph::Condition::Test;
        static const std::map<std::string_view, Test> TESTS {
            {"=", Test::Equal}, {"!=", Test::Unequal}, {">", Test::Greater}, {"<", Test::Less}};
        const auto plain = [](std::string_view word) { return word.substr(0, word.find(',')); };
        const std::string_view name = plain(inWords[inFirst]);
        // Needs an operator and a value behind the name, set apart by blanks. "State = 1, !Busy"
        // gives Equal 1 from three words, then False from one; in "Open, Pace > 2" the word after
        // "Open," is no operator, so Open is tested as a bool.
        const auto test = inFirst + 2 < inWords.size() ? Find(TESTS, inWords[inFirst + 1]) : nullptr;
        if (test) {
            outTransition.conditions.push_back({parameter(name), *test, number(plain(inWords[inFirst + 2]))});
            return inFirst + 2;
        }
        const bool isNegated = name.starts_with('!');
        outTransition.conditions.push_back({parameter(name.substr(isNegated)), isNegated ? Test::False : Test::True});
        return inFirst;
    }

    // Of several children with the same name, the first in the text is found.
    int child(int inMachine, std::string_view inName) const
    {
        for (size_t i = 0; i < m_graph.m_nodes.size(); ++i) {
            if (m_graph.m_nodes[i].parent == inMachine && m_graph.m_nodes[i].name == inName)
                return int(i);
        }
        throw std::runtime_error(Format("There is no state \"{}\" here", inName));
    }

    size_t parameter(std::string_view inName) const
    {
        const auto found = std::ranges::find(m_graph.m_parameters, inName, &Graph::Parameter::name);
        if (found == m_graph.m_parameters.end())
            throw std::runtime_error(Format("There is no parameter \"{}\"", inName));
        return size_t(found - m_graph.m_parameters.begin());
    }

    static float number(std::string_view inWord)
    {
        const auto value = Strings::ToFloat(inWord);
        if (!value)
            throw std::runtime_error(Format("\"{}\" is no number", inWord));
        return *value;
    }

    AnimatorGraph& m_graph;
    const AssetReferences* m_references;
    int m_line = 0;                              // that is being read
    std::vector<std::pair<int, int>> m_machines; // indentation and node of those that are open
    std::vector<Pending> m_pending;
    // Carries the weight from addNode to the layer branch of readLine, as a node has no place for
    // it.
    float m_weight = 1;
};

// The file name serves for the name of the graph and for messages; nothing is opened here.
Ref<AnimatorGraph> AnimatorGraph::Parse(std::string_view inText, const std::string& inFile,
                                        const AssetReferences* inReferences)
{
    auto* const graph = new AnimatorGraph;
    graph->SetName(std::filesystem::path(inFile).stem());
    try {
        AnimatorGraphReader(*graph, inReferences).Read(inText, inFile);
    } catch (...) {
        // The caller never gets a graph that failed halfway, so it has to be destroyed here before
        // the failure goes on.
        DestroyNow(graph);
        throw;
    }
    return graph;
}

Shared<AnimationClip> AnimatorGraph::FindClip(std::string_view inName) const
{
    const auto found = Find(m_clips, inName, &AnimationClip::Name);
    return found ? *found : nullptr;
}

// Hashes the names one by one on every call; the index it returns can be kept instead.
int AnimatorGraph::FindParameter(int inNameHash) const
{
    const auto found = std::ranges::find(m_parameters, inNameHash, [](const Parameter& one) { return Hash(one.name); });
    return found == m_parameters.end() ? NONE : int(found - m_parameters.begin());
}

int AnimatorGraph::FindState(int inLayer, int inHash) const
{
    // The dot keeps a layer "Base" from matching the states of a layer "Base2". A layer out of
    // range throws std::out_of_range.
    const std::string prefix = m_layers.at(size_t(inLayer)).name + ".";
    for (size_t i = 0; i < m_nodes.size(); ++i) {
        const Node& node = m_nodes[i];
        // Machines are passed over. A short name used in several machines of a layer finds the
        // first; the path tells them apart.
        if (!node.isMachine && (node.nameHash == inHash || node.pathHash == inHash) && node.path.starts_with(prefix))
            return int(i);
    }
    return NONE;
}

// FNV-1a over the bytes. Unsigned arithmetic lets the product wrap, and the cast to uint8_t gives
// the same result whether char is signed or not. The int may be negative, and different names can
// share a hash.
int AnimatorGraph::Hash(std::string_view inName)
{
    uint32_t hash = 2166136261u;
    for (const char letter : inName)
        hash = (hash ^ uint8_t(letter)) * 16777619u;
    return int(hash);
}

}
