/*
 * Builds the object tree of a view from its text, and registers the readers of views and graphs.
 * ViewReader goes over the lines in passes: it makes objects, components and clips, sets the
 * values, applies the places, and last fills references that no line has set. The Made entries
 * carry what one pass found to the next, and m_open tells which object a line stands in. Until
 * Read returns, the reader owns the unfinished tree and destroys it on failure.
 */
#include "Engine/Views/Views.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Layout/ContentSizeFitter.h"
#include "Engine/Views/FieldValue.h"
#include "Engine/Views/Placement.h"

namespace Engine {

namespace {

// A copy without a parent would come to life.
GameObject& copyAsTemplate(GameObject& inView)
{
    GameObject& holder = GameObject::CreateTemplate({});
    GameObject& copy = Clone(inView, &holder);
    // Taken off first, so that the copy doesn't go down with the holder.
    copy.SetParent(nullptr);
    DestroyNow(&holder);
    return copy;
}

// Reads one view: first all objects with their components, then all values, which may name any part.
class ViewReader {
public:
    ViewReader(const std::string& inFile, const AssetReferences& inReferences)
        : m_file(inFile), m_references(inReferences)
    {
    }
    // Read clears m_root when it succeeds, so this removes a tree that an exception left half
    // built.
    ~ViewReader() { DestroyNow(m_root.Get()); }

    GameObject& Read(std::string_view inText)
    {
        // Made points into this vector, so it has to live and stay unchanged through the passes.
        const std::vector<ViewLine> lines = ReadViewLines(inText, m_file);
        if (lines.empty())
            throw ContentError(m_file, 1, "The view is empty");
        for (const ViewLine& line : lines)
            at(line, [&] { makeObject(line); });
        // The objects exist by now, so a value may name a part that stands further down.
        for (Made& made : m_made)
            at(*made.line, [&] { setValues(made); });
        // How large a thing is by itself may follow from what was set last.
        for (const Made& made : m_made) {
            // An addition shares the object of a line above. Its empty Placement could put the
            // natural size over the size that the other line gave.
            if (!made.line->isAddition)
                made.placement.Apply(*made.object, made.isPlaced);
            for (const auto& [part, placement] : made.innerPlacements)
                placement.Apply(*part, true);
        }
        // isSet is complete once the values are set; before that, a reference still to be set
        // could be reported as missing.
        for (const Made& made : m_made)
            at(*made.line, [&] { fillParts(made); });
        return *std::exchange(m_root, nullptr);
    }

private:
    // A line with what it made: an object and the component of the line, if there is one.
    struct Made {
        const ViewLine* line;
        GameObject* object;
        Component* component;
        bool isView = false;   // the object comes from another view
        bool isPlaced = false; // which has given it a place and a size
        std::set<std::string, std::less<>> isSet;
        Placement placement;
        // Kept by part, so that Label.left and Label.top end up in one Placement.
        std::map<GameObject*, Placement> innerPlacements;
    };

    template<class Work>
    void at(const ViewLine& inLine, const Work& inWork)
    {
        // A ContentError already names its file and line and passes unchanged; other exceptions
        // get the place of this line.
        try {
            inWork();
        } catch (const ContentError&) {
            throw;
        } catch (const std::exception& failure) {
            throw ContentError(m_file, inLine.number, failure.what());
        }
    }

    void makeObject(const ViewLine& inLine)
    {
        // Objects as deep or deeper are closed: after indents 0, 2 and 4, a line at 2 leaves just
        // the one at 0 open. A "+" belongs to the object above whatever its indent.
        while (!m_open.empty() && inLine.indent <= m_open.back().first && !inLine.isAddition)
            m_open.pop_back();
        if (inLine.isAddition) {
            if (m_made.empty())
                throw std::runtime_error("\"+\" adds to an object above, and there is none");
            // m_open can't be empty here: once the first object stands, a line that would leave it
            // so throws.
            m_made.push_back({&inLine, m_open.back().second, &m_open.back().second->AddComponent(typeOf(inLine.type))});
            return;
        }
        GameObject* const parent = m_open.empty() ? nullptr : m_open.back().second;
        if (!parent && m_root)
            throw std::runtime_error("A view has one object that holds all others");
        if (inLine.type == "Clip") {
            addClip(parent, inLine);
            return;
        }
        if (inLine.type == "In") {
            openPart(parent, inLine);
            return;
        }
        // Without a "/" rfind gives npos, and npos + 1 is 0, so the whole type is the name;
        // "Common/YesButton" gives "YesButton".
        const std::string name = inLine.name.empty() ? inLine.type.substr(inLine.type.rfind('/') + 1) : inLine.name;
        Made made {&inLine, nullptr, nullptr};
        if (inLine.type == "Object" || ComponentType::Find(inLine.type)) {
            made.object = &GameObject::CreateTemplate(name);
            if (inLine.type != "Object" && inLine.type != "RectTransform")
                made.component = &made.object->AddComponent(typeOf(inLine.type));
        } else if (GameObject* const view = m_references.Get<GameObject>(inLine.type)) {
            made.object = parent ? &Clone(*view, parent) : &copyAsTemplate(*view);
            made.object->SetName(name);
            made.isView = true;
            // A view that still has its plain natural size counts as unplaced, and Apply works
            // that size out anew.
            made.isPlaced = !Placement::Forget(*made.object);
        } else {
            throw std::runtime_error(Format("There is no component and no view \"{}\"", inLine.type));
        }
        // From here on the destructor looks after the root. A nested view already has its parent
        // from Clone.
        if (!parent)
            m_root = made.object;
        else if (made.object->Parent() != parent)
            made.object->SetParent(parent);
        m_open.emplace_back(inLine.indent, made.object);
        m_made.push_back(std::move(made));
    }

    // "In Buttons": the lines below stand in that part of the view above.
    void openPart(const GameObject* inView, const ViewLine& inLine)
    {
        if (!inView)
            throw std::runtime_error("\"In\" stands below the view whose part it names");
        GameObject& part = partOf(*inView, inLine.name);
        m_open.emplace_back(inLine.indent, &part);
        // The part counts as a view that is already placed: words behind "In" reach the fields of
        // its components, and what they don't name keeps its place.
        m_made.push_back({&inLine, &part, nullptr, true, true});
    }

    // "YesButton/Label": a "Label" anywhere in a "YesButton".
    static GameObject& partOf(const GameObject& inView, std::string_view inPath)
    {
        const size_t slash = inPath.find('/');
        // Each name is sought below the part found before it, so "YesButton/Label" and
        // "NoButton/Label" are told apart.
        GameObject* const part = inView.FindDeep(inPath.substr(0, slash));
        if (!part)
            throw std::runtime_error(Format("{} has no part \"{}\"", inView.Name(), inPath.substr(0, slash)));
        return slash == std::string_view::npos ? *part : partOf(*part, inPath.substr(slash + 1));
    }

    static const ComponentType& typeOf(const std::string& inName)
    {
        const ComponentType* const type = ComponentType::Find(inName);
        if (!type)
            throw std::runtime_error(Format("There is no component \"{}\"", inName));
        return *type;
    }

    void addClip(GameObject* inParent, const ViewLine& inLine)
    {
        if (!inParent)
            throw std::runtime_error("A clip stands below the object that it moves");
        const Shared<AnimationClip> clip = AnimationClip::Parse(inLine.rest, m_references);
        // The object is looked at as it is now, in the first pass, so "+ SimpleAnimation" has to
        // stand above its clips; otherwise they go to an Animator.
        if (const auto simple = inParent->GetComponent<SimpleAnimation>())
            simple->AddClip(clip);
        else
            inParent->GetOrAddComponent<Animator>().AddClip(clip);
    }

    // A word without a path is tried as a field first, then as "graph", and last as a word of a
    // place, so a component's own "width" hides that of the Placement.
    void setValues(Made& inMade)
    {
        for (const ViewLine::Property& property : inMade.line->properties) {
            if (inMade.isView && property.name.find('.') != std::string::npos) {
                setInnerValue(inMade, property);
                continue;
            }
            Component* const owner = ownerOf(inMade, property.name);
            if (owner) {
                // ownerOf has already found this field, so the pointer isn't null. The offset
                // counts from the start of the component.
                const Field& field = *fieldOf(*owner, property.name);
                SetValue(contextOf(inMade), property.name, field.type(),
                         reinterpret_cast<std::byte*>(owner) + field.offset, property.value);
                inMade.isSet.insert(property.name);
            } else if (property.name == "graph") {
                setGraph(*inMade.object, property.value);
            } else if (inMade.line->isAddition || !inMade.placement.Take(property.name, property.value)) {
                // Additions take no words of a place; those belong on the object's own line.
                throw UnknownName(inMade.line->type, property.name, knownNames(inMade));
            }
        }
    }

    // "Label.term=...": a part of the other view that stands here.
    void setInnerValue(Made& inMade, const ViewLine::Property& inProperty)
    {
        // The last dot parts the field from the path: "YesButton/Label.term" is "term" of
        // "YesButton/Label".
        const size_t dot = inProperty.name.rfind('.');
        const std::string fieldName = inProperty.name.substr(dot + 1);
        GameObject* const part = &partOf(*inMade.object, inProperty.name.substr(0, dot));
        // The first component that isSetByWords allows and that has such a field gets the value;
        // if there is none, the word is taken as one of a place.
        for (Component* component : part->Components()) {
            const Field* const field = fieldOf(*component, fieldName);
            if (!field || !isSetByWords(*component))
                continue;
            // The root passed on is the object of the other view, not m_root.
            SetValue({inMade.object, part, m_references}, fieldName, field->type(),
                     reinterpret_cast<std::byte*>(component) + field->offset, inProperty.value);
            return;
        }
        if (!inMade.innerPlacements[part].Take(fieldName, inProperty.value))
            throw UnknownName(part->Name(), fieldName, knownNames(*part));
    }

    static std::set<std::string> knownNames(const Made& inMade)
    {
        std::set<std::string> names {"graph"};
        if (inMade.component)
            names.merge(ViewNamesOf(inMade.component->GetType().fields));
        if (!inMade.line->isAddition)
            names.merge(inMade.isView ? knownNames(*inMade.object) : Placement::Names());
        return names;
    }
    // Of a part of another view.
    static std::set<std::string> knownNames(const GameObject& inPart)
    {
        std::set<std::string> names = Placement::Names();
        for (const Component* component : inPart.Components()) {
            if (isSetByWords(*component))
                names.merge(ViewNamesOf(component->GetType().fields));
        }
        return names;
    }

    // These have fields that are called like the words of a place ("pivot", "width"), which are meant instead.
    static bool isSetByWords(const Component& inComponent)
    {
        return !dynamic_cast<const Transform*>(&inComponent) && !dynamic_cast<const ContentSizeFitter*>(&inComponent);
    }

    // The line's own component; for another view, any component of its outermost object.
    static Component* ownerOf(const Made& inMade, const std::string& inName)
    {
        if (inMade.component)
            return fieldOf(*inMade.component, inName) ? inMade.component : nullptr;
        if (!inMade.isView)
            return nullptr;
        const auto& components = inMade.object->Components();
        const auto found =
            FindIf(components, [&](Component* one) { return isSetByWords(*one) && fieldOf(*one, inName); });
        return found ? *found : nullptr;
    }

    static const Field* fieldOf(const Component& inComponent, const std::string& inName)
    {
        return FindViewField(inComponent.GetType().fields, inName);
    }

    void setGraph(GameObject& inObject, const std::string& inName)
    {
        auto* const graph = m_references.Get<AnimatorGraph>(inName);
        if (!graph)
            throw std::runtime_error(Format("There is no graph \"{}\"", inName));
        // Shares the Animator that a clip may have added in the first pass.
        inObject.GetOrAddComponent<Animator>().SetGraph(graph);
    }

    void fillParts(const Made& inMade)
    {
        if (!inMade.component)
            return;
        const auto missing = FillParts(contextOf(inMade), inMade.component->GetType().fields,
                                       reinterpret_cast<std::byte*>(inMade.component), inMade.isSet);
        if (missing)
            throw std::runtime_error(Format("{} needs a part \"{}\"", inMade.line->type, *missing));
    }

    ViewContext contextOf(const Made& inMade) const { return {m_root.Get(), inMade.object, m_references}; }

    const std::string& m_file;
    const AssetReferences& m_references;
    Ref<GameObject> m_root;
    std::vector<std::pair<int, GameObject*>> m_open; // indentation of the objects that the next line may stand in
    std::vector<Made> m_made;
};

AssetKinds::Make readView(AssetFile inFile)
{
    // The file moves into the function, since text is a view into its bytes. Parsing waits for the
    // call, when other assets can be asked for through references.
    return [file = std::move(inFile)](const AssetReferences& references) -> Object* {
        const std::string_view text(reinterpret_cast<const char*>(file.bytes.data()), file.bytes.size());
        return &Views::Read(text, file.path, references);
    };
}

AssetKinds::Make readGraph(AssetFile inFile)
{
    return [file = std::move(inFile)](const AssetReferences& references) -> Object* {
        const std::string_view text(reinterpret_cast<const char*>(file.bytes.data()), file.bytes.size());
        return AnimatorGraph::Parse(text, file.path, &references).Get();
    };
}

[[maybe_unused]] const bool s_areRegistered =
    AssetKinds::Register("view", readView) && AssetKinds::Register("graph", readGraph);

}

GameObject& Views::Read(std::string_view inText, const std::string& inFile, const AssetReferences& inReferences)
{
    // The reader is gone when this returns; the tree outlives it because Read has let go of
    // m_root.
    return ViewReader(inFile, inReferences).Read(inText);
}

}
