/*
 * Feeds small XML texts to `xml2json` and compares the whole record it returns. The table pins the
 * shapes a value can take: a text, a record, or a list once a name repeats. The last two tests
 * cover names that clash with object built-ins, and long input that is never closed.
 */
import { expect, it } from "vitest";
import { xml2json } from "#CorvelFramework/Utils/xml2json";

// In "cut names", `<my-tag/>` has no content, so its name stops at the hyphen and becomes `my`,
// while the plain `<my-tag>` keeps its full name. The two therefore don't merge into a list.
it.each<[what: string, xml: string, record: unknown]>([
  [
    "attributes",
    '<list><item id="1" kind="a b=c"/><item id="2" kind="it\'s"/></list>',
    {
      list: {
        item: [
          { id: "1", kind: "a b=c" },
          { id: "2", kind: "it's" },
        ],
      },
    },
  ],
  ["attributes with text", '<sum currency="coins"> 12 </sum>', { sum: { currency: "coins", "_@ttribute": "12" } }],
  [
    "attributes with children",
    '<reel id="1">x<cell>7</cell></reel>',
    { reel: { id: "1", "_@ttribute": "x", cell: "7" } },
  ],
  ["repeated elements", "<a>1</a><b></b><a/><a><c>2</c></a>", { a: ["1", "", { c: "2" }], b: "" }],
  [
    "a declaration, comments and line breaks",
    '<?xml version="1.0"?>\r\n<!-- <no> -->\n<a>\n\t<b>one\n\ttwo<!-- \n --> </b>\n</a>',
    { a: { b: "onetwo" } },
  ],
  [
    "attributes on lines of their own",
    '<item\n\tid="1"\n\tkind="long\n\tvalue"\n/>',
    { item: { id: "1", kind: "longvalue" } },
  ],
  [
    "empty attributes",
    '<item note="" id="5"/><line note="">text</line>',
    { item: { id: "5" }, line: { "_@ttribute": "text" } },
  ],
  [
    "cut names",
    '<my-tag/><my-tag>x</my-tag><ns:t id="12">y</ns:t>',
    { my: "", "my-tag": "x", ns: { id: "12", "_@ttribute": "y" } },
  ],
  ["texts that replacements trip over", '<a v="$&$1">&amp;$$</a>', { a: { v: "$&$1", "_@ttribute": "&amp;$$" } }],
  ["an escaped end", "<a>x<\\/a>", { a: "x" }],
  ["no element", "text", {}],
])("reads %s", (_what, xml, record) => {
  expect(xml2json(xml)).toEqual(record);
});

it("keeps names that objects have by themselves", () => {
  // Compared through `Object.entries`, since `__proto__` in an object literal would set the
  // prototype instead of a member.
  const record = xml2json("<__proto__>1</__proto__><constructor>2</constructor>");
  expect(Object.entries(record)).toEqual([
    ["__proto__", "1"],
    ["constructor", "2"],
  ]);
});

it.each(["<a>", "<!--", "</a>", "<a ", '<a b="', "< ", "a=", " ", '"'])(
  "comes to an end soon with many %j",
  (piece) => {
    // Nothing is expected of the result: the test passes when both calls return within the
    // runner's time limit, so work that grows with the square of the input shows here.
    xml2json(`<x>${piece.repeat(50_000)}`);
    xml2json(`<x ${piece.repeat(50_000)}y>`);
  },
);
