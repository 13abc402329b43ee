#include "Engine/Core/Object.h"

#include "Engine/Core/ReadableName.h"

namespace Engine {

namespace {

// One slot for each living object. A generation is never given twice, and 0 names nobody.
struct Slots {
    std::vector<uint32_t> generations {0};
    std::vector<uint32_t> free;
    uint32_t lastGeneration = 0;
    size_t living = 0;

    void end(ObjectId inId)
    {
        generations[inId.index] = 0;
        free.push_back(inId.index);
        --living;
    }
};

Slots& slots()
{
    static Slots* s_slots = new Slots; // never torn down: objects may outlive every static
    return *s_slots;
}

std::vector<Ref<Object>>& collected()
{
    static auto* s_collected = new std::vector<Ref<Object>>;
    return *s_collected;
}

uint32_t s_none = 0;

}

uint32_t* Object::s_generations = &s_none;

Object::Object()
{
    Slots& table = slots();
    if (table.free.empty()) {
        table.free.push_back(uint32_t(table.generations.size()));
        table.generations.push_back(0);
        s_generations = table.generations.data();
    }
    m_id.index = table.free.back();
    table.free.pop_back();
    m_id.generation = ++table.lastGeneration;
    table.generations[m_id.index] = m_id.generation;
    ++table.living;
    Hold();
}

Object::~Object()
{
    if (!IsDestroyed())
        slots().end(m_id); // its constructor threw, or it stood on the stack
}

size_t Object::LivingCount() { return slots().living; }

void throwEmpty(const std::type_info& inType, bool inWasSet)
{
    constexpr const char* DESTROYED = "An empty reference was used: its {} is destroyed";
    constexpr const char* NEVER_SET =
        "An empty reference was used: no {} was set. If it is a part of a view, VIEW must list its field";
    throw EmptyReference(Format(inWasSet ? DESTROYED : NEVER_SET, ReadableName(inType)));
}

void throwEmptyShared() { throw EmptyReference("An empty reference was used"); }

void Destroy(Object* inObject)
{
    if (inObject && !inObject->IsDestroyed())
        collected().push_back(inObject);
}

void DestroyNow(Object* inObject)
{
    if (!inObject || inObject->IsDestroyed() || inObject->m_isEnding)
        return;
    // The object is still whole, and can still be referred to, during its own last call.
    inObject->m_isEnding = true;
    inObject->onDestroyed();
    slots().end(inObject->m_id);
    inObject->m_id.generation = 0;
    inObject->Release();
}

void DestroyCollected()
{
    while (!collected().empty()) {
        for (const Ref<Object>& object : std::exchange(collected(), {}))
            DestroyNow(object.Get());
    }
}

}
