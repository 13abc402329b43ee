#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// An object was asked for something that its state doesn't allow.
class InvalidOperationException : public std::logic_error {
public:
    using std::logic_error::logic_error;
};

// An object was used after its end.
class ObjectDisposedException final : public InvalidOperationException {
public:
    explicit ObjectDisposedException(std::string_view inClassName)
        : InvalidOperationException(Format("{} was used after it was disposed", inClassName))
    {
    }
};

}
