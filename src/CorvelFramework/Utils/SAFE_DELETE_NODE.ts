/** Deletes what is still there: nothing happens without a node, or when the node went away with its parent. */
export function SAFE_DELETE_NODE(node: { proxy?: unknown; Delete(): unknown } | null | undefined) {
  if (node && node.proxy !== null) node.Delete();
}
