#pragma once

#include "Engine/Core/Bytes.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Memory that files are read into. It is lent, cleared when it comes back, and lent again.
class NativeBuffer {
public:
    explicit NativeBuffer(size_t inSize);
    ~NativeBuffer();
    NativeBuffer(const NativeBuffer&) = delete;

    std::span<uint8_t> Data() const { return {m_data, m_size}; }
    size_t Size() const { return m_size; }

    class Factory {
    public:
        // The first free one that is large enough, else a new one.
        std::shared_ptr<NativeBuffer> Get(size_t inSize);
        // What was not lent here is an out_of_range.
        void Return(const std::shared_ptr<NativeBuffer>& inBuffer);
        bool IsRented(const std::shared_ptr<NativeBuffer>& inBuffer) const;
        // Forgets them all. One in use lasts as long as its user holds it.
        void Dispose();

    private:
        std::vector<std::shared_ptr<NativeBuffer>> m_bufferList;
        std::vector<std::shared_ptr<NativeBuffer>> m_rentedBufferList;
    };

private:
    uint8_t* m_data;
    size_t m_size;
};

}
