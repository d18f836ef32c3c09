/*
 * Compares a JSON value with an example, member by member and item by item, and throws if the
 * kinds differ; extra members in the content pass.
 */
#include "localserver/Refusals.h"

namespace server {

// A number is what remains once null and the other kinds are ruled out.
static bool IsNumber(const JsonNode& node) {
  return node && !node.IsText() && !node.IsBool() && !node.IsObject() && !node.IsArray();
}

static bool IsLike(const JsonNode& content, const JsonNode& example) {
  if (!example) return true;
  if (example.IsObject())
    return content.IsObject() && std::ranges::all_of(example.Members(), [&](const auto& member) {
             return content.ContainsKey(member.first) && IsLike(content[member.first], member.second);
           });
  // Only the example's first item counts, and an empty example list accepts items of any kind.
  if (example.IsArray())
    return content.IsArray() && std::ranges::all_of(content.Items(), [&](const JsonNode& item) {
             return example.Items().isEmpty() || IsLike(item, example.Items().first());
           });
  return content.IsText() == example.IsText() && content.IsBool() == example.IsBool() &&
         IsNumber(content) == IsNumber(example);
}

void CheckForm(const JsonNode& content, const JsonNode& example) {
  if (!IsLike(content, example))
    throw Refused(Refusal::InvalidArgument, "A member is missing or of another kind.");
}

}  // namespace server
