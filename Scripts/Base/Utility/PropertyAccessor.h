#pragma once

#include "Scripts/Base/Engine.h"

#include <any>

namespace Morvek {

// Sets one property of an object from a value whose type is only known when the game runs.
class IAccessor {
public:
    virtual ~IAccessor() = default;
    // The target is a pointer to the object. Another type of object or value throws std::bad_any_cast.
    virtual void SetValue(const std::any& inTarget, const std::any& inValue) const = 0;
};

class IPropertyAccessor : public IAccessor {
public:
    virtual const std::type_info& Type() const = 0;
    virtual const std::string& Name() const = 0;
};

template<class T, class U>
class PropertyAccessor final : public IPropertyAccessor {
public:
    PropertyAccessor(std::string inName, std::function<void(T&, const U&)> inSetter)
        : m_name(std::move(inName)), m_setter(std::move(inSetter))
    {
    }

    const std::type_info& Type() const override { return typeid(U); }
    const std::string& Name() const override { return m_name; }
    void SetValue(const std::any& inTarget, const std::any& inValue) const override
    {
        m_setter(*std::any_cast<T*>(inTarget), std::any_cast<const U&>(inValue));
    }

private:
    std::string m_name;
    std::function<void(T&, const U&)> m_setter;
};

class AccessorExtension {
public:
    template<class T, class U>
    static std::unique_ptr<IPropertyAccessor> ToAccessor(std::string inName, U T::* inField)
    {
        return std::make_unique<PropertyAccessor<T, U>>(
            std::move(inName), [inField](T& target, const U& value) { target.*inField = value; });
    }
};

}
