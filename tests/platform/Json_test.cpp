#include "platform/Json.h"

#include <gtest/gtest.h>

#include "platform/JsonRecord.h"

static QString Rewritten(const char* text) {
  return JsonNode::ParseJsonString(QString::fromUtf8(text)).ToJsonString();
}

TEST(Json, WritesAgainWhatItRead) {
  const std::pair<const char*, const char*> cases[] = {
      {R"({"a":1,"b":[1,2,{"c":"x,y"}],"d":null})", R"({"a":1,"b":[1,2,{"c":"x,y"}],"d":null})"},
      {" { \"k\" : \"a b\" }\r\n", R"({"k":"a b"})"},
      {"[1,,2]", "[1,2]"},
      {R"({"b":1,"a":2,"b":3})", R"({"b":3,"a":2})"},
      {"[2147483648,9223372036854775808,1.0,1.50,1e3,-0.5,1,1e40]",
       "[2147483648,9223372036854775808,1,1.50,1000,-0.5,1,null]"},
      {R"(["\u0633\/\\","\u000b"])", R"(["س/\\","\u000B"])"},
      {R"({"ends in \\":"\\"})", R"({"ends in \\":"\\"})"},
      {"[nothing,for sure,true]", "[null,false,true]"},
      {"", "null"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(Rewritten(text), QString::fromUtf8(expected)) << text;
}

TEST(Json, ConvertsValuesOrFails) {
  const auto node = JsonNode::ParseJsonString(
      R"({"text":" 12 ","half":2.5,"more":3.5,"yes":" TRUE ","list":[],"far":3000000000,"null":null})");
  EXPECT_EQ(node["text"].ToInt(), 12);
  EXPECT_EQ(node["half"].ToInt(), 2);
  EXPECT_EQ(node["more"].ToLong(), 4);
  EXPECT_TRUE(node["yes"].ToBool());
  EXPECT_EQ(node["half"].ToText(), "2.5");
  EXPECT_TRUE(node.ContainsKey("null"));
  EXPECT_FALSE(node["null"]);
  EXPECT_THROW(node["list"].ToInt(), JsonError);
  EXPECT_THROW(node["far"].ToInt(), JsonError);
  EXPECT_THROW(node["absent"], JsonError);
  EXPECT_THROW(node["null"]["x"], JsonError);
}

TEST(Json, BrokenTextFailsInsteadOfCrashing) {
  for (const char* text : {"{", "\"", R"("\")", R"("\u12")", R"("\u12x4")"})
    EXPECT_THROW(JsonNode::ParseJsonString(text), JsonError) << text;
  EXPECT_THROW(JsonNode::ParseJsonString(QString(100000, u'[')), JsonError);
  EXPECT_NO_THROW(JsonNode::ParseJsonString(QString(512, u'[') + QString(512, u']')));
}

TEST(Json, TheStrictCheckKnowsWhatIsNoJson) {
  for (const char* text : {"token refused", "1],[2", "", "{'a':1}"})
    EXPECT_FALSE(JsonNode::IsJson(text)) << text;
  for (const char* text : {"{}", " [1] ", "\"text\"", "null"}) EXPECT_TRUE(JsonNode::IsJson(text)) << text;
}

TEST(Json, LaysItselfOutForReading) {
  EXPECT_EQ(JsonNode::ParseJsonString(R"({"a":1,"b":[1,"x:,"]})").ToJsonPrettyPrintString(),
            "{\n\t\"a\": 1,\n\t\"b\": [\n\t\t1,\n\t\t\"x:,\"\n\t]\n}");
}

enum class Colour { Red, Blue };
struct Crew {
  QString name;
  std::optional<int> rank;
  OrderedMap<Colour, QList<Crew>> friends;
  double weight = 1.5;

  JSON_FIELDS(Crew, name, rank, friends, weight)
};

TEST(Json, RecordsTravelByTheirFields) {
  const auto crew =
      FromJsonText<Crew>(R"({"friends":{"1":[{"name":"b"}],"Red":[]},"rank":null,"other":1,"name":"a"})");
  EXPECT_EQ(
      ToJsonText(crew),
      R"({"name":"a","rank":null,"friends":{"Blue":[{"name":"b","rank":null,"friends":{},"weight":1.5}],"Red":[]},"weight":1.5})");
  EXPECT_THROW(FromJsonText<Crew>(R"({"friends":3})"), JsonError);
  EXPECT_THROW(FromJsonText<Crew>("token refused"), JsonError);
}
