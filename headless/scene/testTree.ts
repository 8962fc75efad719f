import type { EngineNode } from "./EngineNode";

/** A node as automated tests of the application see it, with the attributes that the client adds. */
export interface TestNode {
  name: string;
  children: TestNode[];
  [attribute: string]: unknown;
}

/** The nodes below this one that take part in automated tests, as a tree of their own. */
export function testTree(node: EngineNode): TestNode[] {
  return node.children.flatMap((child) => {
    const children = testTree(child);
    if (!child.isTestNode) return children;
    const told = child.call("FillTestApiTreeInternal", JSON.stringify({ name: child.name }));
    return [{ name: child.name, ...JSON.parse(String(told || "null")), children }];
  });
}
