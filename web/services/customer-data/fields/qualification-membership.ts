/*
 * Adds fields to the rule that qualifies leads, or takes them out. Both exported functions put
 * their change in one shared queue, where it reads the current segment, derives a new rule and
 * writes it back, or creates or deletes the segment. Expected results come back as outcomes, while
 * errors are thrown up to `enqueue`, which logs them and sorts them into `structural` and
 * `transient`. A success also refreshes the merged customer lists.
 */
import { singleton } from "@/foundation/config/singleton";
import { logError } from "@/foundation/observability/log-error";
import { setQuery } from "@/foundation/query/cache-writes";
import { CDPApiError, CDPApiErrorType, isCDPNotFound } from "../cdp-api.error";
import { refreshMergedCustomerLists } from "../merged-customers";
import { mergedCustomersKeys } from "../merged-customers.keys";
import {
  addPropertyToDefinition,
  countSegmentNodes,
  definitionHasPropertyNodes,
  ensureContactRequirement,
  INITIAL_QUALIFIED_LEAD_DEFINITION,
  removePropertyFromDefinition,
} from "../segments/segment-tree";
import { fetchSegmentDefinitions, findQualifiedLeadSegment, removeSegmentDefinition } from "../segments/segments.list";
import {
  createSegmentDefinition,
  deleteSegmentDefinition,
  updateSegmentDefinition,
  withoutDeletedFields,
} from "../segments/segments.update";
import { SegmentLimits, type SegmentNode, SegmentType } from "../segments.types";

/** `limit`: the rule has no room left. `structural`: the service refused the rule. `transient`: worth another try. */
export type QualificationOutcome = "success" | "limit" | "structural" | "transient";

const isTaken = (error: unknown) => error instanceof CDPApiError && error.status === 409;
const isRefused = (error: unknown) =>
  error instanceof CDPApiError && (error.status === 422 || error.errorType === CDPApiErrorType.Validation);
/**
 * A rule with exactly the maximum number of nodes still fits.
 */
const isTooLarge = (rule: SegmentNode) => countSegmentNodes(rule) > SegmentLimits.MaxNodesPerDefinition;

/** A teammate may have changed the rule, and a write replaces it whole. */
async function fetchQualifiedLeadSegment() {
  const segments = await fetchSegmentDefinitions();
  // Shares the fresh segments with the cache, so that the screens show the same state that the
  // change is based on.
  setQuery(mergedCustomersKeys.segmentDefinitions, segments);
  return findQualifiedLeadSegment(segments);
}

async function attach(fieldId: string, { isSecondTry = false } = {}): Promise<QualificationOutcome> {
  const segment = await fetchQualifiedLeadSegment();
  const rule = addPropertyToDefinition(segment?.definition ?? INITIAL_QUALIFIED_LEAD_DEFINITION, fieldId);
  // The same object back means that the rule already has the field, so nothing is written. Without
  // a segment the comparison is with undefined, and the code goes on to create one.
  if (rule === segment?.definition) return "success";
  if (isTooLarge(rule)) return "limit";
  if (segment) {
    try {
      await updateSegmentDefinition({ segment_id: segment.segment_id, definition: rule });
      return "success";
    } catch (error) {
      // The segment was deleted between the read and the write. It leaves the cached list, and the
      // code below creates a new one from the same rule.
      if (!isCDPNotFound(error)) throw error;
      removeSegmentDefinition(segment.segment_id);
    }
  }
  // Only a new segment gets the contact requirement here. That can add nodes, hence the second
  // size check.
  const definition = ensureContactRequirement(rule);
  if (isTooLarge(definition)) return "limit";
  try {
    await createSegmentDefinition({ segment_type: SegmentType.QualifiedLead, definition });
    return "success";
  } catch (error) {
    // A conflict means that the segment has come into being since the read. One more round reads
    // it and takes the update path. A second conflict is thrown, which bounds the recursion.
    if (isSecondTry || !isTaken(error)) throw error;
    return attach(fieldId, { isSecondTry: true });
  }
}

async function detach(fieldId: string): Promise<QualificationOutcome> {
  const segment = await fetchQualifiedLeadSegment();
  if (!segment) return "success";
  const rule = removePropertyFromDefinition(segment.definition, fieldId);
  if (rule === segment.definition) return "success";
  // Dropping deleted fields can leave a rule without any field, so the choice between update and
  // deletion has to look at this result and not at `rule`.
  const definition = await withoutDeletedFields(rule);
  const { segment_id } = segment;
  try {
    // Without any field, every lead would count as qualified.
    await (definitionHasPropertyNodes(definition)
      ? updateSegmentDefinition({ segment_id, definition })
      : deleteSegmentDefinition(segment_id));
  } catch (error) {
    // A segment that is already gone needs no change, so this counts as success once the cached
    // list agrees.
    if (!isCDPNotFound(error)) throw error;
    removeSegmentDefinition(segment_id);
  }
  return "success";
}

const queue = singleton(() => ({ last: Promise.resolve<unknown>(undefined) }));

/** Each change reads the rule and writes it back, so they run one at a time. Never rejects. */
function enqueue(change: () => Promise<QualificationOutcome>): Promise<{ outcome: QualificationOutcome }> {
  async function run(): Promise<{ outcome: QualificationOutcome }> {
    try {
      const outcome = await change();
      // Not awaited, so the next change in the queue doesn't wait for the lists.
      if (outcome === "success") void refreshMergedCustomerLists();
      return { outcome };
    } catch (error) {
      logError("Failed to change the lead qualification:", error);
      return { outcome: isRefused(error) ? "structural" : "transient" };
    }
  }
  // `run` turns a failed change into an outcome. If it rejected instead, `then` would skip every
  // later change.
  const result = queue().last.then(run);
  queue().last = result;
  return result;
}

/** Makes a field one of those that qualify a lead. */
export const attachToQualification = (fieldId: string) => enqueue(() => attach(fieldId));

export const detachFromQualification = (fieldId: string) => enqueue(() => detach(fieldId));
