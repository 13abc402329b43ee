#include "Scripts/System/Storage/Buffer.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {
constexpr std::align_val_t ALIGNMENT {16};
}

Buffer::Buffer(size_t inSize) : m_data(static_cast<uint8_t*>(::operator new(inSize, ALIGNMENT))), m_size(inSize) { }

Buffer::~Buffer() { ::operator delete(m_data, ALIGNMENT); }

std::shared_ptr<Buffer> Buffer::Factory::Get(size_t inSize)
{
    const auto found = std::ranges::find_if(m_bufferList, [=](const auto& one) { return one->Size() >= inSize; });
    std::shared_ptr<Buffer> buffer;
    if (found == m_bufferList.end()) {
        buffer = std::make_shared<Buffer>(inSize);
    } else {
        buffer = *found;
        m_bufferList.erase(found);
    }
    return m_rentedBufferList.emplace_back(std::move(buffer));
}

void Buffer::Factory::Return(const std::shared_ptr<Buffer>& inBuffer)
{
    const auto found = std::ranges::find(m_rentedBufferList, inBuffer);
    if (found == m_rentedBufferList.end())
        throw std::out_of_range("This buffer was not lent here");
    m_rentedBufferList.erase(found);
    std::ranges::fill(inBuffer->Data(), 0);
    m_bufferList.push_back(inBuffer);
}

bool Buffer::Factory::IsRented(const std::shared_ptr<Buffer>& inBuffer) const
{
    return Contains(m_rentedBufferList, inBuffer);
}

void Buffer::Factory::Dispose()
{
    m_rentedBufferList.clear();
    m_bufferList.clear();
}

}
