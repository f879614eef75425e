/*
 * Runs the playbook's starting screen in the browser and checks where its examples, guide, drafts
 * and create menu lead. Apart from the menu test, the tests render one small route table in which
 * the builder is just a paragraph. Arrival there is proved by that text and by the router's
 * location, where the prompt and the origin are in the query and the rest is in the navigation
 * state. Previews and menus come and go with a delay, so element assertions are awaited and
 * retried until they hold.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { createWorkflow } from "@/services/workflows/workflows.update";
import { openWorkspace, renderScreen, routeOf } from "@/testing/render-screen";
import { PromptCreateSkillMenu } from "../list/CreateSkillMenu";
import * as playbook from "../list/playbook.route";
import * as createSkill from "./create-skill-redirect.route";

/**
 * Both create paths mount the same module, so the redirect has to tell from the URL whether an
 * agent is involved.
 */
const routes = [
  routeOf("/playbook", playbook),
  routeOf("/playbook/create", createSkill),
  routeOf("/ai-agents/:agentId/skills/create", createSkill),
  { path: "/playbook/generate", element: <p>The builder</p> },
];

/**
 * A locator is resolved anew at each use, so one constant can serve all tests although each
 * renders its own screen.
 */
const field = page.getByRole("textbox", { name: "Describe your skill" });
/**
 * Without exact, a name would also match as a part of a longer one, in any letter case.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });

/**
 * The workspace is opened before rendering, so that the screen starts with its data. Callers that
 * check the location take the router from the result.
 */
async function openStarter() {
  await openWorkspace({ workspace: "new" });
  return renderScreen(routes, { at: "/playbook" });
}

test("an example is previewed, taken over with Tab, and built", async () => {
  const { router } = await openStarter();
  const preview = page.getByText(/^When a ticket is a complaint/);
  await button("Escalate complaints").hover();
  await expect.element(preview).toBeVisible();
  await field.click();
  // The click has moved the pointer off the row, and the typed letter is deleted again, so Tab is
  // pressed in an empty field.
  await userEvent.keyboard("x{Backspace}{Tab}");
  await expect.element(preview).not.toBeInTheDocument();

  await button("Escalate complaints").hover();
  await expect.element(preview).toBeVisible();
  // Focus is set by script because a click would move the pointer off the row, and leaving the row
  // ends the preview that Tab is meant to accept.
  (field.element() as HTMLElement).focus();
  await userEvent.keyboard("{Tab}");
  await expect.element(field).toHaveTextContent(/^When a ticket is a complaint/);
  await expect.element(field).toHaveFocus();
  // The exclamation mark shows where the caret is: the pattern below wants it as the last
  // character, so the caret must be behind the accepted text.
  await userEvent.keyboard("!{Enter}");
  await expect.element(page.getByText("The builder")).toBeVisible();
  const { search, state } = router.state.location;
  expect(Object.fromEntries(new URLSearchParams(search))).toEqual({
    prompt: expect.stringMatching(/^When a ticket is a complaint.*!$/),
    from: "/playbook",
  });
  expect(state).toEqual({ autoSend: true });
});

test("the other examples follow, and then the first ones again", async () => {
  await openStarter();
  const last = button("Tag tickets by topic");
  await expect.element(last).toBeVisible();
  await button("Show other examples").click();
  await expect.element(button("Ask happy customers for a review")).toBeVisible();
  await expect.element(last).not.toBeInTheDocument();
  // The third page starts at offset (5 + 5) % 7 = 3, which is this very example, now at the top.
  await button("Show other examples").click();
  await expect.element(last).toBeVisible();
});

test("the guide writes its example, and opens the menu once it has made room", async () => {
  await openStarter();
  await button("Quick guide").click();
  const guide = page.getByRole("dialog", { name: "How to write a skill" });
  await guide.getByRole("button", { name: "Add what starts the skill" }).click();
  await expect.element(guide.getByRole("button", { name: "Added" })).toBeVisible();
  await expect.element(page.getByTestId("tooltip-trigger").getByText("Chat ended")).toBeInTheDocument();
  await guide.getByRole("button", { name: "Open the menu in the text" }).click();
  await expect.element(page.getByRole("menuitem", { name: "Fernholt" })).toBeVisible();
  await expect.element(guide).not.toBeInTheDocument();
  // The guide has already put a trigger, "Chat ended", into the text when the menu opens.
  await expect.element(page.getByRole("tab", { name: "Triggers" })).toBeDisabled();
  await expect.element(field).toHaveFocus();
});

test("what was begun can be found and deleted, although no skill is published", async () => {
  await openWorkspace({ workspace: "new" });
  const tasks = toSkillTasks([FernholtActionKey.SummarizeTicket]);
  // The draft is stored before the screen is rendered, so it is there from the first load.
  await createWorkflow({
    name: "Sum it up",
    draft: true,
    trigger: TICKET_SKILL_TRIGGER,
    source: { type: "creator" },
    definition: { tasks },
  });
  await renderScreen(routes, { at: "/playbook" });
  await expect.element(button("Open Sum it up")).toBeVisible();
  await button("Actions for Sum it up").click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await button("Delete skill").click();
  await expect.element(page.getByText("Skill deleted.")).toBeVisible();
  // It was the only draft, so the whole region has to go and not just its row.
  await expect.element(page.getByRole("region", { name: "Drafts" })).not.toBeInTheDocument();
});

test("the text goes on behind what the guide has added", async () => {
  await openStarter();
  await field.click();
  await userEvent.keyboard("Please");
  await button("Quick guide").click();
  await button("Add the first action").click();
  await button("Close guide").click();
  // Nothing clicks the field again, so closing the guide must return the focus, with the caret
  // behind the inserted action. The pattern needs at least one character between the two words,
  // which proves that the action is still there.
  await userEvent.keyboard("today");
  await expect.element(field).toHaveTextContent(/^Please.+today$/);
});

test("one of several AI agents gets the skill, with the pointer or the keyboard", async () => {
  const menu = (
    <div style={{ width: "fit-content", height: "fit-content", marginLeft: 800 }}>
      <PromptCreateSkillMenu
        prompt="When ${trigger:FERNHOLT_TICKET_CREATED}"
        trigger={<button type="button">Create</button>}
      />
    </div>
  );
  const { router } = await renderScreen(menu, { at: "/playbook" });
  await button("Create").click();
  await page.getByText("For an AI Agent").hover();
  const agents = page.getByRole("menuitemradio");
  await expect.element(agents.first()).toBeVisible();
  await page.getByText("For your workspace").hover();
  await expect.element(agents.first()).not.toBeInTheDocument();

  // The pointer part has closed the list of agents, so it is the keyboard that opens it again here
  // and puts the focus on the first agent.
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}{Enter}");
  await expect.element(agents.first()).toHaveFocus();
  // One step down chooses the second agent, which a menu that simply took the first would not
  // pass.
  await userEvent.keyboard("{ArrowDown}{Enter}");
  await expect.poll(() => router.state.location.search).toBe("?prompt=When+ticket+created&from=%2Fplaybook");
  expect(router.state.location.state).toEqual({ agentId: expect.any(String) });
});

// The columns are the address, the expected prompt, the origin and the navigation state. In the
// first row, %20SPAM decodes to a leading space and capitals, yet it finds its example, which wins
// over the given prompt. An unknown example falls back to the prompt. Only the path with an agent
// yields an origin and an agentId.
test.each([
  ["/playbook/create?example=%20SPAM&prompt=Mine", /advertising/, null, null],
  ["/playbook/create?example=unknown&prompt=Mine", /^Mine$/, null, null],
  ["/ai-agents/a1/skills/create?prompt=Mine", /^Mine$/, "/ai-agents/a1/skills", { agentId: "a1" }],
])("%s opens the builder", async (at, prompt, from, state) => {
  const { router } = await renderScreen(routes, { at });
  await expect.element(page.getByText("The builder")).toBeVisible();
  const params = new URLSearchParams(router.state.location.search);
  expect(params.get("prompt")).toMatch(prompt);
  expect([params.get("from"), router.state.location.state]).toEqual([from, state]);
});
