#pragma once

#include "engine/core/Event.h"
#include "engine/core/Format.h"
#include "framework/observable/GenericEventArg.h"

#include <any>
#include <stdexcept>
#include <string>

namespace framework {

enum class TypeDispatchEventMode : int32_t {
    Always = 0, ///< every write raises the event
    ValueChange = 1, ///< writes raise the event only if they change the value
};

/// An observable value of any type.
class INotifierProperty {
public:
    virtual ~INotifierProperty() = default;
    /// Stores the value without raising an event. Ignores a value of another type.
    virtual void SetValue(const std::any& value) = 0;
    virtual std::any GetValue() const = 0;
};

/// Pointer-like types, which can be null.
template <class T>
concept Nullable =
    (std::is_pointer_v<T> || requires { typename T::element_type; }) && requires(const T& value) { value == nullptr; };

/// A value that raises an event when it changes. If `mode` is Always, each write raises the event, even if the value
/// stays the same. Read and write the value on one thread only. Handlers can be added and removed on any thread.
template <class T>
class NotifierProperty : public INotifierProperty, public engine::LifetimeTracked {
public:
    explicit NotifierProperty(TypeDispatchEventMode mode = TypeDispatchEventMode::ValueChange) : mode(mode) {}
    explicit NotifierProperty(T value, TypeDispatchEventMode mode = TypeDispatchEventMode::ValueChange)
        : value(std::move(value)), mode(mode) {}
    NotifierProperty(T value, const void* sender, TypeDispatchEventMode mode = TypeDispatchEventMode::ValueChange)
        : value(std::move(value)), sender(sender), mode(mode) {}
    NotifierProperty(const NotifierProperty&) = delete;

    /// The first argument is the `sender` that was passed to the constructor, or this property if there is none.
    engine::Event<const void*, const GenericEventArg<T>&> OnValueChanged;

    const T& Value() const { return value; }
    /// Writes the value and raises OnValueChanged. In ValueChange mode, does nothing if `next` equals the current
    /// value, unless both are null.
    void Value(T next) {
        if (mode == TypeDispatchEventMode::ValueChange && !IsNull() && value == next)
            return;
        value = next;
        args.Value = std::move(next);
        OnValueChanged.Raise(Sender(), args);
    }

    void SetValue(const std::any& next) override {
        if (const T* typed = std::any_cast<T>(&next); typed && !IsNull(*typed))
            value = *typed;
    }
    std::any GetValue() const override { return value; }

    std::string ToString() const {
        if (IsNull())
            return "NULL value";
        if constexpr (std::is_constructible_v<engine::FormatArgument, const T&>)
            return engine::Format("{0}", value);
        else
            return typeid(T).name();
    }

    /// Copies the value of another property. Add this handler to the other property's OnValueChanged.
    void HandleValueChanged(const void* from, const GenericEventArg<T>& arg) {
        if (from == Sender())
            throw std::logic_error("Self event subscribtion pohibited");
        Value(arg.Value);
    }

private:
    static bool IsNull(const T& value) {
        if constexpr (Nullable<T>)
            return value == nullptr;
        else
            return false;
    }
    bool IsNull() const { return IsNull(value); }
    const void* Sender() const { return sender ? sender : this; }

    T value{};
    GenericEventArg<T> args;
    const void* sender = nullptr;
    TypeDispatchEventMode mode;
};

} // namespace framework
