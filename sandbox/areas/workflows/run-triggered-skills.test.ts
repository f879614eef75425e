/*
 * Checks through the services' own clients that skills start by themselves, and that they start
 * just when they should. The first test takes a lead from a chat to qualification and counts the
 * runs. The second builds a skill from a sentence and compares a ticket that fits its condition
 * with one that doesn't.
 */
import { expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { customersClient } from "@/services/agent-chat/customers/customers.instance";
import { customerPropertiesClient } from "@/services/customer-data/customer-properties.instance";
import { QUALIFIED_LEAD_SKILL } from "@/services/workflows/qualified-lead-skill";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";
import { COMPANY, PLANTS_NEEDED } from "../customers/sample/customer-fields";

const sandbox = putPageOnSandbox();

test("a lead that becomes qualified starts its skill once, which creates a ticket", async () => {
  const skill = await unwrap(workflowsClient().create(QUALIFIED_LEAD_SKILL));
  await unwrap(workflowsClient().toggleActivation(skill.id, true));
  const { customer_id } = await sandbox.control.startChat({ name: "Ida", text: "Hello" });
  // The address must be there before the lead qualifies, because the step that creates the ticket
  // fails without one.
  await unwrap(customersClient().update({ id: customer_id, email: "ida@studio.example" }));
  const setValues = (properties: Record<string, string | number>) =>
    unwrap(customerPropertiesClient().setValues({ customer_id, properties }));
  await setValues({ [COMPANY]: "Fjord Studio" });
  await setValues({ [PLANTS_NEEDED]: 30 });
  // Another number for the same property must not add a second run to the count.
  await setValues({ [PLANTS_NEEDED]: 40 });
  await expect
    .poll(async () => (await unwrap(workflowsClient().get(skill.id))).executions, { timeout: 5000 })
    .toEqual({ completed: 1, failed: 0 });
});

test.each(["When a customer writes about a broken pot", "When a new ticket arrives that mentions the word broken"])(
  "a skill runs on what its condition is about, and on nothing else: %s",
  async (condition) => {
    const session_id = crypto.randomUUID();
    const text = `${condition}, reply that we'll send a new one`;
    const action = { kind: "builder_start", payload: { text, mode: "workspace" } };
    const token = await sandbox.signIn();
    const turn = { request_id: crypto.randomUUID(), session_id, action };
    await sandbox.call("/services/ruxo/nlp-gateway/v3/agents/skills/builder/chat", turn, { token });
    // The session's ID ties the new workflow to the skill that the builder has just drawn up in
    // the chat.
    await unwrap(workflowsClient().create({ session_id, draft: false }));
    // This ticket comes first on purpose: a wrong reply to it would be due no later than the right
    // reply to the other, so its absence means something once that one has arrived.
    const other = await sandbox.control.startTicket({ from: "ada@customer.example", text: "Which pot fits a fern?" });
    const wanted = await sandbox.control.startTicket({ from: "ida@customer.example", text: "My pot arrived broken." });
    const read = async ({ ticket_id }: { ticket_id: string }) =>
      JSON.stringify(await sandbox.control.getTicket(ticket_id));
    await expect.poll(() => read(wanted), { timeout: 5000 }).toContain("We'll send a new one.");
    expect(await read(other)).not.toContain("We'll send a new one.");
  },
);
