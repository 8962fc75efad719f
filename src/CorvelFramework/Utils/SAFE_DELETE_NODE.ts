/** Deletes the node, if there is one that isn't deleted yet. */
export function SAFE_DELETE_NODE(node: { proxy?: unknown; Delete(): unknown } | null | undefined) {
  if (node && node.proxy !== null) node.Delete();
}
