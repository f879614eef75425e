/*
 * Drives the page's own functions for customer fields and qualification against the sandbox and
 * reads the outcome back from its segment definitions. The tests cover the life of the qualified
 * lead segment, its limit of fields and what the page reports when a change fails. The last one
 * calls the sandbox directly, with the token of a teammate who isn't an admin.
 */
import { expect, test } from "vitest";
import { createCustomerField } from "@/services/customer-data/fields/customer-properties.update";
import {
  attachToQualification,
  detachFromQualification,
} from "@/services/customer-data/fields/qualification-membership";
import { fetchSegmentDefinitions, findQualifiedLeadSegment } from "@/services/customer-data/segments/segments.list";
import { Teammate } from "../../testing/control-client";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";
import { COMPANY, PLANTS_NEEDED } from "./sample/customer-fields";

const sandbox = putPageOnSandbox();

/**
 * Undefined means that there is no qualified lead segment at all, which is how a test tells a
 * removed segment from one with other fields.
 */
const getFieldIds = async () =>
  findQualifiedLeadSegment(await fetchSegmentDefinitions())?.referenced_customer_properties_definitions_ids;
const fail = (match: string, status: number, times = 1) =>
  sandbox.call("/sandbox/faults", { fail: [{ match, status, times }] });
const addField = async (name: string) => (await createCustomerField({ name, type: "bool" }, { current: undefined })).id;

test("the segment goes with its last field and returns with the first, also when changes overlap", async () => {
  await Promise.all([COMPANY, PLANTS_NEEDED].map(detachFromQualification));
  expect(await getFieldIds()).toBeUndefined();
  // Detaching a field once the segment is gone counts as done, not as an error.
  expect(await detachFromQualification(COMPANY)).toEqual({ outcome: "success" });

  // A 409 is what creating a second segment of a built-in type leads to, so this plays a creation
  // that lost a race. Attaching has to get over it.
  await fail("create_segment_definition", 409);
  // COMPANY comes twice, and the list below must still name it once.
  await Promise.all([COMPANY, PLANTS_NEEDED, COMPANY].map(attachToQualification));
  expect(await getFieldIds()).toEqual([COMPANY, PLANTS_NEEDED]);
});

test("a rule takes sixteen fields", async () => {
  // Counting starts at 3 because the segment refers to COMPANY and PLANTS_NEEDED already; fourteen
  // new fields make sixteen.
  for (let at = 3; at <= 16; at++)
    expect(await attachToQualification(await addField(`Field ${at}`))).toEqual({ outcome: "success" });
  // The field itself is created all the same. Only its place in the rule is refused.
  expect(await attachToQualification(await addField("One more"))).toEqual({ outcome: "limit" });
  expect(await getFieldIds()).toHaveLength(16);
});

test.each([
  [422, "structural", 1],
  // The page has sent the change a second time by then.
  [500, "transient", 2],
])("a %i is %s and changes nothing", async (status, outcome, times) => {
  await fail("update_segment_definition", status, times);
  expect(await detachFromQualification(COMPANY)).toEqual({ outcome });
  expect(await getFieldIds()).toContain(COMPANY);
});

test.each([
  ["create_customer_property_definition", { name: "Balcony", type: "bool" }],
  ["update_customer_property_definition", { id: COMPANY, name: "Firm" }],
  ["delete_customer_property_definition", { id: COMPANY }],
  ["create_segment_definition", { segment_type: "custom", definition: { type: "name_set" } }],
  ["update_segment_definition", { segment_id: 2, definition: { type: "name_set" } }],
  ["delete_segment_definition", { segment_id: 2 }],
])("a plain agent may not %s", async (action, body) => {
  const token = await sandbox.signIn(Teammate.Agent);
  expect((await sandbox.call(`/services/ruxo/cdp/v1/${action}`, body, { token })).status).toBe(403);
});
