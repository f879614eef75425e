/*
 * Keeps cached customer lists and counts in step with segment memberships. An edit is compared
 * with the cached segment definitions, and the memberships that flip are registered as a
 * prediction, then patched into records, pages and counts. The service's own verdict takes the
 * same path. The registry of predicted customers is shared state: a row added to a list is taken
 * from it, so registering comes before patching, and forgetting comes last. Filters on other
 * fields are handled apart, by evaluating them before and after the edit.
 */
import { unionBy } from "es-toolkit";
import { patchQuery } from "@/foundation/query/cache-writes";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import type { Customer } from "../agent-chat/customer.types";
import { evaluateFilters, evaluateSegmentNode, findMembership, findSegmentClause } from "./customer-filters";
import { findEntries, holdsCustomer, refreshMergedCustomerLists, updateMergedCustomer } from "./merged-customers";
import { mergedCustomersKeys } from "./merged-customers.keys";
import type {
  MergedCustomerCount,
  MergedCustomerListArgs,
  MergedCustomerListPage,
  SegmentMembership,
} from "./merged-customers.types";
import { forgetPredictedMemberships, predictedCustomers, rememberPrediction } from "./predicted-memberships";
import type { SegmentDefinition } from "./segments.types";

/*
 * The service recomputes segments some time after a customer has changed. Until then this module predicts the result
 * in the cached lists and counts.
 */

export interface SegmentMembershipChange {
  /**
   * Holds only the memberships that flipped, with their new values.
   */
  segmentMemberships: SegmentMembership[];
  segmentsAdded: number[];
  segmentsRemoved: number[];
  /**
   * The same segments, with the values that an undo goes back to.
   */
  previousMemberships: SegmentMembership[];
}

/**
 * `unionBy` keeps the first entry of a segment, so the given memberships win over the customer's
 * own.
 */
const withMemberships = (customer: Customer, memberships: SegmentMembership[]): Customer => ({
  ...customer,
  segment_memberships: unionBy(memberships, customer.segment_memberships ?? [], (entry) => entry.segment_id),
});

export const withKnownMemberships = (customer: Customer): Customer =>
  withMemberships(customer, predictedCustomers().get(customer.id)?.segment_memberships ?? []);

/** Only the first page of a plain segment list can be known to include a new member. */
export function acceptsNewMembers({ filters, query, page_id = "1" }: MergedCustomerListArgs): boolean {
  return findSegmentClause(filters)?.isPure === true && !query && page_id === "1";
}

/** Whether the customer now belongs in a list or count; undefined if its segment hasn't changed. */
function getNewMembership({ filters }: MergedCustomerListArgs, joined: number[], left: number[]): boolean | undefined {
  const clause = findSegmentClause(filters);
  // Equal answers mean that the segment is in neither array, or in both, so nothing has changed
  // for this filter.
  if (!clause || joined.includes(clause.segmentId) === left.includes(clause.segmentId)) return undefined;
  // Joining a segment gives true for a plain clause and false for a negated one; leaving it gives
  // the reverse.
  return joined.includes(clause.segmentId) !== clause.isNegated;
}

const shiftCount = (key: readonly unknown[], step: number) =>
  patchQuery<MergedCustomerCount>(key, (data) => ({ ...data, count: Math.max(0, data.count + step) }));

/**
 * A customer found on one cached page counts as listed on all cached pages of that list, since
 * each of them shows the same total.
 */
function findPages(id: string) {
  const pages = findEntries<MergedCustomerListPage>(mergedCustomersKeys.lists);
  const holding = new Set(pages.filter(({ data }) => holdsCustomer(data, id)).map(({ identity }) => identity));
  return pages.map((page) => ({ ...page, isListed: holding.has(page.identity) }));
}

/**
 * Lowers the total even if the customer isn't on this page, because the total covers the whole
 * list.
 */
const withoutCustomer = (page: MergedCustomerListPage, id: string): MergedCustomerListPage => ({
  ...page,
  customers: page.customers.filter((customer) => customer.id !== id),
  total: Math.max(0, page.total - 1),
});

export function applyMembershipChangeToLists(
  id: string,
  memberships: SegmentMembership[],
  joined: number[],
  left: number[],
): void {
  updateMergedCustomer(id, (customer) => withMemberships(customer, memberships));
  // Undefined unless a prediction was registered first; totals then still move, but no row is
  // added.
  const record = predictedCustomers().get(id);
  for (const { key, args, isListed } of findPages(id)) {
    const isMember = getNewMembership(args, joined, left);
    const isPlain = findSegmentClause(args.filters)?.isPure && !args.query;
    // Leaving the segment surely removes a listed customer, whatever else the list filters by.
    // Joining it proves membership only in a plain list.
    if (isMember === false && (isListed || isPlain)) {
      patchQuery<MergedCustomerListPage>(key, (page) => withoutCustomer(page, id));
    } else if (isMember && isPlain && !isListed) {
      patchQuery<MergedCustomerListPage>(key, (page) => {
        if (holdsCustomer(page, id)) return page;
        // A full page or a later one gets no row, only the higher total: 20 rows of 40 become 20
        // of 41.
        const hasRoom = acceptsNewMembers(args) && page.customers.length < (args.results_per_page ?? Infinity);
        return {
          ...page,
          customers: record && hasRoom ? [...page.customers, record] : page.customers,
          total: page.total + 1,
        };
      });
    }
  }
}

export function patchSegmentCounts(joined: number[], left: number[]): void {
  for (const { key, args } of findEntries(mergedCustomersKeys.counts)) {
    const isMember = getNewMembership(args, joined, left);
    // With a search or further filters, the segment alone wouldn't tell whether the count changes.
    if (isMember !== undefined && findSegmentClause(args.filters)?.isPure) shiftCount(key, isMember ? 1 : -1);
  }
}

const getIds = (memberships: SegmentMembership[], isMember: boolean): number[] =>
  memberships.filter(({ is_member }) => is_member === isMember).map(({ segment_id }) => segment_id);

/** Applies the service's own verdict to the lists and counts. Returns whether it held anything new. */
export function applyRecomputedMemberships(customer: Customer, memberships: SegmentMembership[]): boolean {
  // Must be read before the new verdict is registered below, or every entry would look known
  // already.
  const known = withKnownMemberships(customer);
  const news = memberships.filter((entry) => findMembership(known, entry.segment_id)?.is_member !== entry.is_member);
  // Where the earlier membership is unknown, so is the effect on the totals.
  const changed = news.filter(({ segment_id }) => findMembership(known, segment_id));
  const [joined, left] = [getIds(changed, true), getIds(changed, false)];
  // Registered before the lists are patched, since a joining row comes from the registry.
  rememberPrediction({ ...customer, segment_memberships: memberships });
  applyMembershipChangeToLists(customer.id, memberships, joined, left);
  patchSegmentCounts(joined, left);
  return news.length > 0;
}

/** Predicts which segments an edit moves a customer into and out of. Does nothing without cached definitions. */
export function computeSegmentMembershipChanges(
  id: string,
  before: Customer,
  after: Customer,
): SegmentMembershipChange | undefined {
  const definitions = readEntityData<SegmentDefinition[]>(queryClient(), mergedCustomersKeys.segmentDefinitions) ?? [];
  const known = withKnownMemberships(before);
  const segmentMemberships = definitions.flatMap(({ segment_id, definition }) => {
    const is_member = evaluateSegmentNode(definition, after);
    // A known membership goes before a judgement of the old record. If either side can't be
    // decided, the segment is skipped.
    const wasMember = findMembership(known, segment_id)?.is_member ?? evaluateSegmentNode(definition, before);
    return is_member === undefined || wasMember === undefined || is_member === wasMember
      ? []
      : { segment_id, is_member };
  });
  if (segmentMemberships.length === 0) return undefined;

  const [segmentsAdded, segmentsRemoved] = [getIds(segmentMemberships, true), getIds(segmentMemberships, false)];
  // Built from the edited record, so a row added to a list shows the new values. Earlier
  // predictions for other segments are kept.
  rememberPrediction(withMemberships(withKnownMemberships(after), segmentMemberships));
  applyMembershipChangeToLists(id, segmentMemberships, segmentsAdded, segmentsRemoved);
  patchSegmentCounts(segmentsAdded, segmentsRemoved);
  // Where no membership was known, the opposite of the prediction is stored: a predicted true goes
  // back to false.
  const previousMemberships = segmentMemberships.map(
    (entry) => findMembership(known, entry.segment_id) ?? { ...entry, is_member: !entry.is_member },
  );
  return { segmentMemberships, segmentsAdded, segmentsRemoved, previousMemberships };
}

/** Takes a prediction back after a failed edit. */
export function restoreSegmentMemberships(id: string, change: SegmentMembershipChange): void {
  const { previousMemberships, segmentsAdded, segmentsRemoved } = change;
  const record = predictedCustomers().get(id);
  if (record) predictedCustomers().set(id, withMemberships(record, previousMemberships));
  // The arrays are swapped: the segments that were added are now the ones left, and the reverse.
  applyMembershipChangeToLists(id, previousMemberships, segmentsRemoved, segmentsAdded);
  patchSegmentCounts(segmentsRemoved, segmentsAdded);
  // The registered record holds the refused values.
  forgetPredictedMemberships(id);
}

/**
 * Adjusts the lists and counts whose filters test what an edit has changed, such as whether there is an e-mail address.
 * Returns a function that undoes it.
 */
export function applyTrackedConditionChange(id: string, before: Customer, after: Customer): () => void {
  // Gives the verdicts before and after the edit, each undefined if the filter can't be decided.
  const evaluate = ({ filters }: MergedCustomerListArgs) =>
    [evaluateFilters(filters, before), evaluateFilters(filters, after)] as const;
  const undos: (() => void)[] = [];
  for (const { key, args, data } of findEntries<MergedCustomerCount>(mergedCustomersKeys.counts)) {
    const [didPass, passes] = evaluate(args);
    // The counts of segments follow the memberships.
    if (!data || findSegmentClause(args.filters)?.isPure || didPass === undefined || passes === undefined) continue;
    // A loss is capped at what the count holds. At 0 it becomes 0 and is skipped, so the undo
    // can't add back one that was never taken.
    const applied = Math.max(Number(passes) - Number(didPass), -data.count);
    if (applied === 0) continue;
    shiftCount(key, applied);
    undos.push(() => shiftCount(key, -applied));
  }
  const pages = findPages(id);
  // Only the service knows a new customer's place in a list.
  const joins = ([didPass, passes]: ReturnType<typeof evaluate>) => didPass === false && passes !== false;
  if (pages.some(({ args }) => joins(evaluate(args)))) void refreshMergedCustomerLists({ isSaved: false });
  for (const { key, args, data, isListed } of pages) {
    const [didPass, passes] = evaluate(args);
    // Being listed is proof enough that the customer passed before, so an undecided earlier
    // verdict doesn't prevent the removal.
    if (!data || !isListed || didPass === false || passes !== false) continue;
    // Taken before the removal, so that the undo can restore the row's place. It is -1 on the
    // list's other pages, where only the total moves.
    const index = data.customers.findIndex((customer) => customer.id === id);
    patchQuery<MergedCustomerListPage>(key, (page) => withoutCustomer(page, id));
    undos.push(() =>
      patchQuery<MergedCustomerListPage>(key, (page) => {
        // The page may hold the customer again by now, and a second insertion would duplicate the
        // row and the count.
        if (holdsCustomer(page, id)) return page;
        const customers = index < 0 ? page.customers : page.customers.toSpliced(index, 0, before);
        // Gives back only what was taken, so a page whose total was 0 gets nothing.
        return { ...page, customers, total: page.total + Math.min(1, data.total) };
      }),
    );
  }
  return () => {
    for (const undo of undos) undo();
  };
}
