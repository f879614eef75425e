/*
 * Checks skills from end to end against the sandbox: what an AI agent runs in a chat, how edits
 * are published, and how a skill starts by itself. The tests change state with service calls or
 * the sandbox's controls, then read it back through the workflow client or the response. Replies
 * and runs come about in the background, so those are polled instead of read once.
 */
import { expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { toPromptToken } from "@/services/skill-builder/prompt-tokens";
import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { idFrom } from "../../core/ids";
import { Teammate } from "../../testing/control-client";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

const sandbox = putPageOnSandbox();
const getWorkflow = (id: string) => unwrap(workflowsClient().get(id));

test("an AI agent runs the skill that fits a question, and lists the run", async () => {
  const skillId = idFrom("skill Create voucher");
  const chatId = idFrom("chat Ben Foster");
  await sandbox.control.write(chatId, "Do you have a voucher for me?");
  const getReply = async () => (await sandbox.control.getChat(chatId)).messages.at(-1)?.text;
  // The code appears only in the reply, not in the question, so the customer's own message can't
  // satisfy this.
  await expect.poll(getReply, { timeout: 5000 }).toMatch(/BLOOM10/);
  const getRun = async () => (await unwrap(workflowsClient().listExecutions(skillId))).data[0]?.status;
  await expect.poll(getRun).toBe("succeeded");
});

test("changes of a published skill wait for their publication, and only its owner and admins make them", async () => {
  const id = idFrom("workflow refund");
  const { definition } = await getWorkflow(id);
  const change = async (path: string, body: object, email?: string) =>
    sandbox.call(`/services/ruxo/workflow_platform/workflows/${path}`, body, {
      method: "PUT",
      token: await sandbox.signIn(email),
    });
  const content = { name: "Refund", description: "", definition };
  // An ordinary agent is refused. The next call signs in without an email, as the default
  // teammate, and succeeds.
  expect(await change(id, content, Teammate.Agent)).toMatchObject({ status: 403 });
  await change(id, content);
  const { name, related_workflow_id: editId } = await getWorkflow(id);
  // The published skill still has its old name; the change is in a draft, found by
  // `related_workflow_id`.
  expect(name).toBe("Confirm a refund");
  await change(`${editId}/publication`, {});
  // The revision goes from 1 to 2, and the link is cut because the draft is gone.
  expect(await getWorkflow(id)).toMatchObject({ name: "Refund", revision: 2, related_workflow_id: null });
});

test("a step without its details can be completed, and keeps the skill from being published until then", async () => {
  // Adds tags without saying which: `tag_ids` is missing, so publishing answers 409.
  const tasks = toSkillTasks([FernholtActionKey.AddTags, {}]);
  const source = { type: "creator" };
  const trigger = TICKET_SKILL_TRIGGER;
  const path = "/services/ruxo/workflow_platform";
  const token = await sandbox.signIn();
  const create = { name: "Tag it", draft: true, trigger, source, definition: { tasks } };
  const { body: skill } = await sandbox.call(`${path}/workflows`, create, { token });
  const publish = () => sandbox.call(`${path}/workflows/${skill.id}/publication`, {}, { method: "PUT", token });
  expect(await publish()).toMatchObject({ status: 409 });
  // The missing detail brings its possible values along. Taking the first one avoids relying on a
  // certain tag.
  const [tag] = (await sandbox.call(`${path}/v1.0/workflows/${skill.id}/details`, undefined, { method: "GET", token }))
    .body[0].options;
  const definition = { tasks: toSkillTasks([FernholtActionKey.AddTags, { tag_ids: [tag.value] }]) };
  await sandbox.call(
    `${path}/workflows/${skill.id}`,
    { name: "Tag it", description: "", definition },
    { method: "PUT", token },
  );
  expect(await publish()).toMatchObject({ status: 200 });
});

test("a skill with a trigger of its own starts by itself", async () => {
  const session_id = crypto.randomUUID();
  const trigger = toPromptToken("trigger", WorkflowTriggerKey.TicketCreated);
  const action = toPromptToken("task", FernholtActionKey.SetTicketPriority);
  const payload = { text: `When ${trigger} then ${action} to high`, mode: "workspace" };
  const turn = { request_id: crypto.randomUUID(), session_id, action: { kind: "builder_start", payload } };
  const token = await sandbox.signIn();
  await sandbox.call("/services/ruxo/nlp-gateway/v3/agents/skills/builder/chat", turn, { token });
  // The builder keeps what it made under the session, so the same `session_id` has to be used
  // here. With `draft: false` the skill can run at once.
  const skill = await unwrap(workflowsClient().create({ session_id, draft: false }));
  expect(skill).toMatchObject({
    name: "When ticket created then set priority to high",
    definition: { tasks: [{ name: FernholtActionKey.SetTicketPriority }] },
  });
  // Nobody runs the skill by hand, so the one completed run must come from this ticket.
  await sandbox.control.startTicket({ from: "ada@customer.example", text: "Hello" });
  await expect.poll(async () => (await getWorkflow(skill.id)).executions.completed, { timeout: 5000 }).toBe(1);
});
