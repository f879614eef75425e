/*
 * Creates, changes and deletes segment definitions. A new or changed rule is first stripped of
 * deleted fields, then sent, and the cached list is touched only after the service's answer has
 * been unwrapped. If any earlier step throws, the list stays as it was and the error reaches the
 * caller.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { customerPropertyDefinitionsQuery } from "../list-customer-property-definitions";
import {
  type NewSegmentDefinition,
  type SegmentDefinition,
  type SegmentDefinitionChanges,
  type SegmentNode,
  SegmentType,
} from "../segments.types";
import { definitionHasPropertyNodes, ensureContactRequirement, pruneToKnownProperties } from "./segment-tree";
import { segmentsClient } from "./segments.instance";
import { removeSegmentDefinition, upsertSegmentDefinition } from "./segments.list";

/** The service refuses a rule that names a deleted field. */
export async function withoutDeletedFields(node: SegmentNode): Promise<SegmentNode> {
  // A rule without custom fields can't name a deleted one, so the field definitions needn't be
  // fetched.
  if (!definitionHasPropertyNodes(node)) return node;
  const fields = await customerPropertyDefinitionsQuery.fetch();
  return pruneToKnownProperties(node, new Set(fields.map(({ id }) => id)));
}

export async function createSegmentDefinition(input: NewSegmentDefinition): Promise<SegmentDefinition> {
  const pruned = await withoutDeletedFields(input.definition);
  // The requirement is judged on the pruned rule, since pruning can change the verdict: an "or" of
  // e-mail and a deleted field shrinks to e-mail alone, which already guarantees a contact, so
  // nothing is added.
  const definition = input.segment_type === SegmentType.QualifiedLead ? ensureContactRequirement(pruned) : pruned;
  const segment = await unwrap(segmentsClient().createDefinition({ ...input, definition }));
  // Caches the service's version, because the input has no segment_id to find it by.
  upsertSegmentDefinition(segment);
  return segment;
}

export async function updateSegmentDefinition(input: SegmentDefinitionChanges): Promise<SegmentDefinition> {
  const definition = await withoutDeletedFields(input.definition);
  const segment = await unwrap(segmentsClient().updateDefinition({ ...input, definition }));
  upsertSegmentDefinition(segment);
  return segment;
}

export async function deleteSegmentDefinition(segment_id: number): Promise<void> {
  await unwrapDeletion(segmentsClient().deleteDefinition({ segment_id }));
  removeSegmentDefinition(segment_id);
}
