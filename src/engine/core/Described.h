#pragma once

#include <boost/core/demangle.hpp>
#include <boost/describe.hpp>
#include <boost/mp11.hpp>

#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>

namespace engine {

/// A type whose members are listed with BOOST_DESCRIBE_STRUCT or BOOST_DESCRIBE_CLASS.
template <class T>
concept Described = std::is_class_v<T> && boost::describe::has_describe_members<T>::value;

/// Returns the name of a type without its namespaces.
inline std::string ShortTypeName(const std::type_info& type) {
    auto name = boost::core::demangle(type.name());
    return name.substr(name.rfind(':') + 1);
}

/// The described data members of T, inherited ones first. Each has a `name` and a `pointer` to the member.
template <Described T>
using DescribedMembers =
    boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;

/// Calls visit(std::string_view name, member&) for every described data member, inherited ones first.
template <class T, class Visitor>
    requires Described<std::remove_const_t<T>>
void ForEachMember(T& record, Visitor&& visit) {
    boost::mp11::mp_for_each<DescribedMembers<std::remove_const_t<T>>>(
        [&](auto member) { visit(std::string_view(member.name), record.*member.pointer); });
}

/// Calls visit(member&) for the member with this name. Returns false if there is none.
template <class T, class Visitor>
    requires Described<std::remove_const_t<T>>
bool VisitMember(T& record, std::string_view name, Visitor&& visit) {
    bool found = false;
    ForEachMember(record, [&](std::string_view memberName, auto& member) {
        if (found || memberName != name)
            return;
        found = true;
        visit(member);
    });
    return found;
}

} // namespace engine
