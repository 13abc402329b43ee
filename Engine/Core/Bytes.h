/*
 * Passes bytes around without copying them: a SharedBytes joins a view to a keeper that holds the
 * memory, and its copies and parts share that keeper.
 */
#pragma once

namespace Engine {

using Bytes = std::vector<uint8_t>;
using BytesView = std::span<const uint8_t>;

// Bytes that stay where they lie for as long as anybody holds them: in a buffer, or in a mapped file.
class SharedBytes {
public:
    SharedBytes() = default;
    SharedBytes(Bytes inBytes)
    {
        // The view is taken once the vector is in its final place; being const, it can't
        // reallocate beneath it.
        const auto buffer = std::make_shared<const Bytes>(std::move(inBytes));
        m_view = *buffer;
        m_keeper = buffer;
    }
    SharedBytes(BytesView inView, std::shared_ptr<const void> inKeeper) : m_view(inView), m_keeper(std::move(inKeeper))
    {
    }

    const uint8_t* data() const { return m_view.data(); }
    size_t size() const { return m_view.size(); }
    auto begin() const { return m_view.begin(); }
    auto end() const { return m_view.end(); }
    // Even a small part keeps the whole buffer alive. inPosition must not exceed size().
    SharedBytes Part(size_t inPosition, size_t inSize) const { return {m_view.subspan(inPosition, inSize), m_keeper}; }

private:
    BytesView m_view;
    std::shared_ptr<const void> m_keeper;
};

inline BytesView AsBytes(std::string_view inText)
{
    return {reinterpret_cast<const uint8_t*>(inText.data()), inText.size()};
}
inline std::string_view AsText(BytesView inBytes)
{
    return {reinterpret_cast<const char*>(inBytes.data()), inBytes.size()};
}

}
