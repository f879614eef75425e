/*
 * Inspects and rewrites segment rules, which are trees of "and" and "or" groups over single
 * conditions. The questions about fields and size all go through one recursive listing of the
 * tree. The rewriting functions build new groups around the nodes they keep, so unchanged branches
 * are shared between the old rule and the new one and must not be mutated afterwards.
 */
import type { SegmentGroupNode, SegmentNode } from "../segments.types";

/* Operations on a segment's rule. None mutates its input, and each returns the input itself when nothing changes. */

export const CONTACT_REQUIREMENT: SegmentNode = {
  type: "or",
  nodes: [{ type: "email_set" }, { type: "phone_number_set" }],
};
export const INITIAL_QUALIFIED_LEAD_DEFINITION: SegmentNode = { type: "and", nodes: [CONTACT_REQUIREMENT] };
const EMPTY_DEFINITION: SegmentNode = { type: "and", nodes: [] };

export const isGroupNode = (node: SegmentNode): node is SegmentGroupNode => node.type === "and" || node.type === "or";

/**
 * Groups are listed along with their descendants, so they count as nodes too:
 * INITIAL_QUALIFIED_LEAD_DEFINITION has 4, the "and", the "or" and two conditions.
 */
const listNodes = (node: SegmentNode): SegmentNode[] =>
  isGroupNode(node) ? [node, ...node.nodes.flatMap(listNodes)] : [node];

export const countSegmentNodes = (node: SegmentNode): number => listNodes(node).length;

/**
 * An id that several conditions use is listed once for each of them.
 */
export const listPropertyIds = (root: SegmentNode): string[] =>
  listNodes(root).flatMap((node) => (node.type === "customer_property_set" ? node.customer_property_id : []));

export const definitionUsesProperty = (node: SegmentNode, id: string): boolean => listPropertyIds(node).includes(id);

export const definitionHasPropertyNodes = (node: SegmentNode): boolean => listPropertyIds(node).length > 0;

/** Whether every customer who meets the rule has an e-mail address or a phone number. */
export function satisfiesContactRequirement(node: SegmentNode): boolean {
  // All children of an "and" must hold, so a single one that guarantees a contact is enough.
  if (node.type === "and") return node.nodes.some(satisfiesContactRequirement);
  // A customer may meet an "or" through any one branch, so each branch must guarantee a contact.
  // The length check is needed because every() is true for an empty list.
  if (node.type === "or") return node.nodes.length > 0 && node.nodes.every(satisfiesContactRequirement);
  return node.type === "email_set" || node.type === "phone_number_set";
}

/**
 * Opens up an "and" so that a new condition joins its list instead of wrapping it in another
 * group. An "or" stays whole, since spreading its branches into an "and" would change its meaning.
 */
const getConditions = (node: SegmentNode): SegmentNode[] => (node.type === "and" ? node.nodes : [node]);

export const ensureContactRequirement = (node: SegmentNode): SegmentNode =>
  satisfiesContactRequirement(node) ? node : { type: "and", nodes: [CONTACT_REQUIREMENT, ...getConditions(node)] };

export function addPropertyToDefinition(node: SegmentNode, id: string): SegmentNode {
  if (definitionUsesProperty(node, id)) return node;
  return { type: "and", nodes: [...getConditions(node), { type: "customer_property_set", customer_property_id: id }] };
}

/** Removes the conditions on fields that fail the test, and the groups that are left empty. */
export function pruneDefinitionProperties(root: SegmentNode, keep: (id: string) => boolean): SegmentNode {
  function prune(node: SegmentNode): SegmentNode | [] {
    if (node.type === "customer_property_set") return keep(node.customer_property_id) ? node : [];
    if (!isGroupNode(node)) return node;
    // flatMap drops a child that was pruned to an empty array.
    const nodes = node.nodes.flatMap(prune);
    if (nodes.length === 0) return [];
    // Comparing references is enough, because prune returns an untouched child as it is.
    const isSame = nodes.length === node.nodes.length && nodes.every((child, at) => child === node.nodes[at]);
    return isSame ? node : { type: node.type, nodes };
  }
  // Without this exit an empty root would be replaced by EMPTY_DEFINITION, losing its identity
  // and, for an "or", its type.
  if (isGroupNode(root) && root.nodes.length === 0) return root;
  const pruned = prune(root);
  return Array.isArray(pruned) ? EMPTY_DEFINITION : pruned;
}

export const pruneToKnownProperties = (node: SegmentNode, ids: ReadonlySet<string>): SegmentNode =>
  pruneDefinitionProperties(node, (id) => ids.has(id));

export const removePropertyFromDefinition = (node: SegmentNode, id: string): SegmentNode =>
  pruneDefinitionProperties(node, (other) => other !== id);
