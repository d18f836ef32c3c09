#pragma once

#include <QString>
#include <array>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>

// The values whose names are known: -1 to 63, unless an enumeration says more.
template <class Enum>
inline constexpr int lastNamedValue = 63;

namespace enum_name {

template <auto value>
constexpr std::string_view Raw() {
  constexpr std::string_view function = __PRETTY_FUNCTION__;  // "... [with auto value = Market::Bazaar; ..."
  constexpr size_t start = function.find("value = ") + 8;
  constexpr std::string_view name = function.substr(start, function.find_first_of(";]", start) - start);
  if constexpr (name.front() == '(')
    return {};  // "(Market)9" is no member
  else
    return name.substr(name.rfind(':') + 1);
}

template <class Enum, int... offsets>
constexpr auto Table(std::integer_sequence<int, offsets...>) {
  return std::array<std::string_view, sizeof...(offsets)>{Raw<Enum(offsets - 1)>()...};
}

template <class Enum>
inline constexpr auto names = Table<Enum>(std::make_integer_sequence<int, lastNamedValue<Enum> + 2>());

}  // namespace enum_name

// The name of a member, as it stands in the code; empty for a value that has none.
template <class Enum>
QString EnumName(Enum value) {
  const auto& names = enum_name::names<Enum>;
  if (qint64(value) < -1 || qint64(value) >= qint64(names.size()) - 1) return {};
  const std::string_view name = names[size_t(qint64(value) + 1)];
  return QString::fromLatin1(name.data(), qsizetype(name.size()));
}

template <class Enum>
std::optional<Enum> EnumFromName(const QString& text, Qt::CaseSensitivity sensitivity = Qt::CaseSensitive) {
  for (size_t i = 0; i < enum_name::names<Enum>.size(); ++i) {
    const std::string_view name = enum_name::names<Enum>[i];
    if (!name.empty() && !text.compare(QLatin1StringView(name.data(), qsizetype(name.size())), sensitivity))
      return Enum(int(i) - 1);
  }
  return std::nullopt;
}
