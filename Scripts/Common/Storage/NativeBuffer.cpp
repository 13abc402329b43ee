/*
 * Lends out aligned memory blocks and reuses them. The factory moves buffers between a free list
 * and a rented list: Get takes from the first or allocates, and Return clears the bytes and puts
 * them back.
 */
#include "Scripts/Common/Storage/NativeBuffer.h"

namespace Morvek {

namespace {
constexpr std::align_val_t ALIGNMENT {16};
}

NativeBuffer::NativeBuffer(size_t inSize)
    : m_data(static_cast<uint8_t*>(::operator new(inSize, ALIGNMENT))), m_size(inSize)
{
}

// The alignment must be the one given to operator new, else the behaviour is undefined.
NativeBuffer::~NativeBuffer() { ::operator delete(m_data, ALIGNMENT); }

std::shared_ptr<NativeBuffer> NativeBuffer::Factory::Get(size_t inSize)
{
    // With free sizes 4096 and 512, a request for 100 takes the 4096, so Size() can exceed what
    // was asked for.
    const auto found = std::ranges::find_if(m_bufferList, [=](const auto& one) { return one->Size() >= inSize; });
    std::shared_ptr<NativeBuffer> buffer;
    if (found == m_bufferList.end()) {
        buffer = std::make_shared<NativeBuffer>(inSize);
    } else {
        buffer = *found;
        m_bufferList.erase(found);
    }
    return m_rentedBufferList.emplace_back(std::move(buffer));
}

void NativeBuffer::Factory::Return(const std::shared_ptr<NativeBuffer>& inBuffer)
{
    const auto found = std::ranges::find(m_rentedBufferList, inBuffer);
    if (found == m_rentedBufferList.end())
        throw std::out_of_range("This buffer was not lent here");
    m_rentedBufferList.erase(found);
    std::ranges::fill(inBuffer->Data(), 0);
    m_bufferList.push_back(inBuffer);
}

bool NativeBuffer::Factory::IsRented(const std::shared_ptr<NativeBuffer>& inBuffer) const
{
    return std::ranges::find(m_rentedBufferList, inBuffer) != m_rentedBufferList.end();
}

void NativeBuffer::Factory::Dispose()
{
    m_rentedBufferList.clear();
    m_bufferList.clear();
}

}
