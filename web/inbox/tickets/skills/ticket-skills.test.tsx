/*
 * Drives the ticket pane in a browser against a sandbox and checks skills run from the header's
 * picker and from the action picker in the reply. Before each test a workspace is opened and a new
 * ticket started, whose ID the helpers share. Outcomes are checked on screen and, where the ticket
 * itself should change, also through the API. Faults set on the sandbox stand in for failed
 * requests and lost responses.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { createWorkflow, deleteWorkflow, toggleWorkflowActivation } from "@/services/workflows/workflows.update";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { TicketPane } from "../layout/TicketPane";
import { useCreatedDefaultSkills } from "./default-skills";

const editable = page.getByTestId("message-box");
const option = (name: string) => page.getByRole("option", { name });
const runButton = page.getByRole("button", { name: "Run skill" });
const listWorkflows = async () => (await unwrap(workflowsClient().list())).data;

let ticketID: string;
/**
 * Reads `ticketID` when called, because it is assigned anew before each test.
 */
const fetchTicket = () => unwrap(ticketsClient().get(ticketID));

beforeEach(async () => {
  await openWorkspace();
  // Module state outlasts a test, so default skills created in one would otherwise still count as
  // created in the next.
  useCreatedDefaultSkills.setState(useCreatedDefaultSkills.getInitialState());
  ticketID = (await sandbox.startTicket({ from: "ada@mail.example", name: "Ada", text: "Hello" })).ticket_id;
  await renderScreen([
    {
      path: "/",
      element: (
        <div style={{ display: "flex", height: 700 }}>
          <TicketPane ticketID={ticketID} />
        </div>
      ),
    },
  ]);
});

/**
 * Opens the picker afresh each time, so a test can call it again after the picker has closed.
 */
async function openSkill(name: string): Promise<void> {
  await page.getByRole("button", { name: "Run a skill" }).click();
  await page.getByRole("menuitem", { name }).click();
}

test("a skill shows its actions, changes the ticket and reports its end", async () => {
  await openSkill("Escalate a complaint");
  await expect.element(page.getByRole("region", { name: "Add tags details" })).toHaveTextContent("Tags:complaint");
  await runButton.click();
  await expect.element(page.getByText("Skill completed.")).toBeVisible();
  // Space doesn't run it again.
  await expect.element(runButton).not.toHaveFocus();
  // `all()` reads the page once without retrying, so it has to come after the toast that marks the
  // end of the run.
  expect(page.getByRole("list", { name: "Skill actions" }).getByLabelText("Completed").all()).toHaveLength(4);
  expect(await fetchTicket()).toMatchObject({ priority: 20, followers: [expect.anything()] });
});

test("a failed run marks its action and skips the rest", async () => {
  await openSkill("Hand over to wholesale");
  await runButton.click();
  await expect.element(page.getByText("Couldn't run skill.")).toBeVisible();
  await expect
    .element(page.getByRole("listitem").filter({ hasText: "Assign ticket" }))
    .toHaveTextContent("Couldn't complete.");
  // The status comes from the API, as the screen alone wouldn't show that the ticket was left
  // open.
  expect((await fetchTicket()).status).toBe("open");
});

test("a skill whose start got no response is followed, and one that didn't start can be run again", async () => {
  // Counts what the customer got: 0 after the start that failed, and 1 after the one whose
  // response was lost. A 2 would mean that the skill had been started twice.
  const getReceived = async () => (await sandbox.getTicket(ticketID)).received.length;
  await openSkill("Confirm a refund");
  await sandbox.setFaults({ fail: [{ match: "/executions", method: "POST", status: 502, times: 1 }] });
  await runButton.click();
  await expect.element(page.getByText("Couldn't start skill. Try again.")).toBeVisible();
  expect(await getReceived()).toBe(0);

  // Unlike the 502 above, this fault loses the response and not the request, so the run exists and
  // has to be found without its ID.
  await sandbox.setFaults({ fail: [{ match: "/executions", method: "POST", loses_response: true, times: 1 }] });
  await runButton.click();
  await expect.element(page.getByText("Skill completed.")).toBeVisible();
  expect(await getReceived()).toBe(1);
});

test("after a failed poll the thread shows what the run sent", async () => {
  await openSkill("Confirm a refund");
  // The record has no execution ID until the start has been answered, so this stays undefined at
  // first.
  const getExecutionId = () =>
    Object.values(useInboxTicketsStore.getState().ticketSkillRuns[ticketID] ?? {})[0]?.executionId;
  // The delay keeps the run from being read to its end before the fault is set.
  await sandbox.setFaults({ delay_ms: 300 });
  await runButton.click();
  // The fault below is aimed at this one execution, so its ID must be known first.
  await expect.poll(getExecutionId).toBeDefined();
  await sandbox.setFaults({ fail: [{ match: `/executions/${getExecutionId()}`, status: 500 }] });
  await expect.element(page.getByRole("button", { name: "Skill progress unavailable" })).toBeVisible();
  await expect.element(runButton).toBeDisabled();
  await expect.element(page.getByText("Your refund is on its way")).toBeVisible();
});

test("a list that fails to load closes the picker, and the next opening tries again", async () => {
  await sandbox.setFaults({ fail: [{ match: "specification/items", status: 400 }] });
  await page.getByRole("button", { name: "Run a skill" }).click();
  await expect.element(page.getByText("Couldn't load skills.")).toBeVisible();
  // Lifts the fault, so that the second opening can load the list.
  await sandbox.setFaults({});
  await openSkill("Confirm a refund");
  await expect.element(page.getByText("Send message")).toBeVisible();
});

test("running a default skill creates all of them once", async () => {
  // With no skills left, the picker falls back to offering the default ones.
  for (const workflow of await listWorkflows()) await deleteWorkflow(workflow);
  await openSkill("File as feedback");
  await runButton.click();
  await expect.element(page.getByText("Skill completed.")).toBeVisible();
  expect((await fetchTicket()).tagIDs).toHaveLength(1);
  // The run waits only for its own skill.
  await expect.poll(async () => (await listWorkflows()).map(({ active }) => active)).toEqual([true, true, true]);
  // Three entries and not six: each created skill takes the place of the default it came from.
  await expect.poll(() => page.getByRole("menuitem").all()).toHaveLength(3);
});

test("the action picker changes the ticket and takes only its trigger out of the reply", async () => {
  await editable.click();
  // The text before the slash is there to show that choosing an action removes the trigger and
  // leaves the rest.
  await userEvent.keyboard("Thanks /urgent");
  await expect.element(option("Urgent")).toBeVisible();
  await userEvent.keyboard("{Enter}");
  await expect.poll(async () => (await fetchTicket()).priority).toBe(20);
  await expect.element(editable).not.toHaveTextContent("/");
  await expect.element(editable).toHaveTextContent("Thanks");
});

// The last column says whether the slash is still in the reply afterwards: a completed run removes
// it, a failed one leaves it.
test.each([
  ["Confirm a refund", "Skill completed.", false],
  ["Hand over to wholesale", "Couldn't run skill.", true],
])("the action picker runs %s", async (name, toast, keepsTrigger) => {
  await editable.click();
  await userEvent.keyboard("/");
  await option("Run skill").click();
  await option(name).click();
  await expect.element(page.getByText(toast)).toBeVisible();
  // Nothing else was typed, so looking at the first character is enough.
  await expect.poll(() => editable.element().textContent?.startsWith("/")).toBe(keepsTrigger);
});

test("the action picker finds a teammate and assigns the ticket", async () => {
  await editable.click();
  await userEvent.keyboard("/");
  await option("Assign to").click();
  await page.getByPlaceholder("Search teammate").fill("grace");
  await userEvent.keyboard("{Enter}");
  // The assignment reaches the API some time after the key press, so it is polled.
  await expect.poll(async () => (await fetchTicket()).assignment.agent?.name).toBe("Grace Okafor");
  await expect.element(editable).not.toHaveTextContent("/");
  await expect.element(editable).toHaveFocus();
});

test("a long list of skills is searched, and entered with the arrow keys", async () => {
  const [model] = (await listWorkflows()).filter(({ name }) => name === "Confirm a refund");
  if (!model) throw new Error("The sample skill is missing.");
  // With these four added, the list is long enough for the picker to show its search field.
  for (const name of ["One", "Two", "Three", "Zebra"]) {
    // The picker lists active skills only, so each copy has to be activated.
    await toggleWorkflowActivation({ id: (await createWorkflow({ ...model, name })).id, active: true });
  }
  await page.getByRole("button", { name: "Run a skill" }).click();
  await expect.element(page.getByPlaceholder("Search skills")).toHaveFocus();
  // The leading space and the capitals still find Zebra, so the search trims its text and ignores
  // case.
  await userEvent.keyboard(" ZEB{ArrowDown}");
  await expect.element(page.getByRole("menuitem")).toHaveFocus();
  // The arrow leads back to the field, where the added letter makes a text that no skill's name
  // contains.
  await userEvent.keyboard("{ArrowUp}x");
  await expect.element(page.getByText("No skills found")).toBeVisible();
});
