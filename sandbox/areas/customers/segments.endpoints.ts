/*
 * Serves the segment definitions and lets admins of the chats or the help desk create, change and
 * delete them. A new or changed rule is checked in full before anything is stored, so a refused
 * request leaves the workspace as it was. Changing a rule doesn't judge customers again: their
 * verdicts under the old rule are recorded first, and a customer gets a new verdict when their
 * memberships are recomputed.
 */
import { z } from "zod";
import type { SegmentMembership } from "@/services/customer-data/merged-customers.types";
import { countSegmentNodes, listPropertyIds } from "@/services/customer-data/segments/segment-tree";
import {
  type SegmentDefinition,
  SegmentLimits,
  type SegmentNode,
  SegmentType,
} from "@/services/customer-data/segments.types";
import { wire } from "../../core/endpoint";
import { conflict, found, invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { requireFieldManager } from "./require-field-manager";
import { updateSegments, withMemberships } from "./segments";

/**
 * Conditions nest to any depth, so the schema refers to itself. That takes z.lazy, as the constant
 * isn't assigned yet while its own definition runs, and a written type, which TypeScript can't
 * infer here.
 */
const node: z.ZodType<SegmentNode> = z.lazy(() =>
  z.union([
    z.object({ type: z.enum(["and", "or"]), nodes: z.array(node) }),
    z.object({ type: z.enum(["name_set", "email_set", "phone_number_set"]) }),
    z.object({ type: z.literal("customer_property_set"), customer_property_id: z.string() }),
    z.object({ type: z.literal("last_active_days_ago"), days: z.int().min(1).max(3650) }),
  ]),
);
const rule = z.object({ name: z.string().optional(), definition: node });

/**
 * Throws for a rule that is too large or that names a field the workspace doesn't define. Both
 * callers run it before their first change.
 */
function checkRule({ customerFields }: Workspace, definition: SegmentNode): void {
  if (countSegmentNodes(definition) > SegmentLimits.MaxNodesPerDefinition)
    throw invalid("The rule has too many conditions");
  const isKnown = (id: string) => customerFields.some((field) => field.id === id);
  if (!listPropertyIds(definition).every(isKnown)) throw invalid("The rule names an unknown field");
}

const findSegment = ({ segments }: Workspace, id: number) =>
  found(
    segments.find(({ segment_id }) => segment_id === id),
    "Segment",
  );

/**
 * The list of fields is worked out for each answer and not stored, so it can't fall out of step
 * with the rule.
 */
const describeSegment = (segment: SegmentDefinition): SegmentDefinition => ({
  ...segment,
  referenced_customer_properties_definitions_ids: listPropertyIds(segment.definition),
});

/** Records every verdict by the rules as they are, before one of them changes. */
function settleMemberships(workspace: Workspace): void {
  // withMemberships judges only where a verdict is missing. Without this pass, a customer nobody
  // had looked at yet would first be judged by the new rule, as if they had been recomputed
  // already.
  for (const customer of workspace.customers.values()) withMemberships(workspace, customer);
}

export const endpoints = [
  ruxoApi.post("/cdp/v1/get_segment_definitions", {
    response: wire<{ segment_definitions: SegmentDefinition[] }>(),
    handle: ({ workspace }) => ({ segment_definitions: workspace.segments.map(describeSegment) }),
  }),

  ruxoApi.post("/cdp/v1/create_segment_definition", {
    authorize: requireFieldManager,
    body: rule.extend({ segment_type: z.enum(SegmentType) }),
    response: wire<SegmentDefinition>(),
    handle({ workspace, body }) {
      const { segments } = workspace;
      const isBuiltIn = body.segment_type !== SegmentType.Custom;
      // Built-in types exist once at most, while custom segments may repeat up to the limit below.
      if (isBuiltIn && segments.some(({ segment_type }) => segment_type === body.segment_type)) {
        throw conflict("A segment of this type exists already");
      }
      if (segments.length >= SegmentLimits.MaxActiveDefinitions) throw invalid("There are too many segments");
      checkRule(workspace, body.definition);
      // A counter and not the length of the list, so that ids aren't used again. After segment 2
      // of two is deleted, the length would lead back to 2, and verdicts still stored with
      // customers would pass for those of the new segment.
      workspace.lastSegmentId += 1;
      const segment = { ...body, segment_id: workspace.lastSegmentId, updated_at: new Date().toISOString() };
      segments.push(segment);
      return describeSegment(segment);
    },
  }),

  ruxoApi.post("/cdp/v1/update_segment_definition", {
    authorize: requireFieldManager,
    body: rule.extend({ segment_id: z.int() }),
    response: wire<SegmentDefinition>(),
    handle({ workspace, body }) {
      const segment = findSegment(workspace, body.segment_id);
      checkRule(workspace, body.definition);
      // Has to stand between the check and the change: a refused rule settles nothing, and after
      // the change the old rule is gone.
      settleMemberships(workspace);
      // Changes the stored segment in place, so its position stays. The body has no type, and a
      // name that is left out keeps the old one.
      return describeSegment(Object.assign(segment, body, { updated_at: new Date().toISOString() }));
    },
  }),

  ruxoApi.post("/cdp/v1/delete_segment_definition", {
    authorize: requireFieldManager,
    body: z.object({ segment_id: z.int() }),
    handle({ workspace, body }) {
      const segment = findSegment(workspace, body.segment_id);
      // Verdicts on the deleted segment stay with the customers until their memberships are next
      // worked out from the segments that are left.
      workspace.segments = workspace.segments.filter((other) => other !== segment);
    },
  }),

  ruxoApi.post("/cdp/v1/recompute_segment_memberships", {
    body: z.object({ customer_id: z.string() }),
    response: wire<{ segment_memberships: SegmentMembership[] }>(),
    handle({ backend, workspace, body }) {
      const customer = found(workspace.customers.get(body.customer_id), "Customer");
      // Judges by the current rules even where a verdict exists, so this is how a changed rule
      // reaches a customer.
      updateSegments(backend, customer);
      return { segment_memberships: customer.segment_memberships ?? [] };
    },
  }),
];
