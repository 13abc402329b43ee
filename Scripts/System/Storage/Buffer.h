#pragma once

#include "Engine/Core/Bytes.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Memory that files are read into. It is lent, cleared when it comes back, and lent again.
class Buffer {
public:
    explicit Buffer(size_t inSize);
    ~Buffer();
    Buffer(const Buffer&) = delete;

    std::span<uint8_t> Data() const { return {m_data, m_size}; }
    std::span<uint8_t> GetDataWithOffset(size_t inOffset) const { return Data().subspan(std::min(inOffset, m_size)); }
    size_t Size() const { return m_size; }

    class Factory {
    public:
        // The first free one that is large enough, else a new one.
        std::shared_ptr<Buffer> Get(size_t inSize);
        // What was not lent here is an out_of_range.
        void Return(const std::shared_ptr<Buffer>& inBuffer);
        bool IsRented(const std::shared_ptr<Buffer>& inBuffer) const;
        // Forgets them all. One in use lasts as long as its user holds it.
        void Dispose();

    private:
        std::vector<std::shared_ptr<Buffer>> m_bufferList;
        std::vector<std::shared_ptr<Buffer>> m_rentedBufferList;
    };

private:
    uint8_t* m_data;
    size_t m_size;
};

}
