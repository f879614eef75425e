/*
 * Plays adding and deleting of sources through the real dialogs against a sandbox backend, mostly
 * with a failure in the middle. Each of these tests opens a workspace and a modal through the
 * store, injects faults by request path, and then reads the result back through the service
 * clients instead of relying on the screen. The last test renders the interval selector alone,
 * with mock callbacks.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { internalAgentsClient } from "@/services/ai-agents/internal-agents/internal-agents.instance";
import { skillsClient } from "@/services/knowledge/skills.instance";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { AutoUpdateSelector } from "./add/AutoUpdateSelector";
import { KnowledgeModals } from "./KnowledgeModals";

/**
 * Asks the backend anew on every call, so that assertions see what was stored and not what the
 * page remembers.
 */
const listSources = () => unwrap(skillsClient().list());
const findAgent = async (name: string) => (await unwrap(aiAgentsClient().list())).find((agent) => agent.name === name);
/**
 * Taken from the store outside React, which lets a test open a dialog without a page that has a
 * button for it.
 */
const { openModal } = useKnowledgeHubStore.getState();

/**
 * Leaves the test on Willow's knowledge page with only the modals rendered. The route pattern
 * matters: the agent's id is read from `:agentId`.
 */
async function openAgentPage(): Promise<void> {
  await openWorkspace();
  const agent = await findAgent("Willow");
  const element = <KnowledgeModals from="ai-agent" />;
  await renderScreen([{ path: "/ai-agents/:agentId/knowledge", element }], { at: `/ai-agents/${agent?.id}/knowledge` });
}

// Adding takes two steps, creating the website and giving it to the agent. Here the second one
// fails, and the retry has to go on with the website that exists already.
test("a website that was added, but not given to its agent, isn't added twice", async () => {
  await openAgentPage();
  openModal({ modal: "add-website" });
  const [url, add] = [page.getByLabelText("Website URL"), page.getByRole("button", { name: "Add website" })];
  // Text that isn't a web address is refused at the field, and the dialog stays open for a
  // correction.
  await url.fill("nowhere");
  await add.click();
  await expect.element(url).toHaveAccessibleDescription(/Invalid URL/);
  await url.fill("wiki.birchandbloom.example");
  // Matches only the request that gives the source to the agent, so the website itself is created
  // before the error shows.
  await sandbox.setFaults({ fail: [{ match: "agents/sources/add", status: 500 }] });
  await add.click();
  await expect.element(page.getByText("Couldn't add source.")).toBeVisible();
  // An empty set of faults lifts the earlier one, and the same button then has to succeed.
  await sandbox.setFaults({});
  await add.click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  const added = (await listSources()).filter((source) => source.url?.includes("wiki."));
  expect(added).toHaveLength(1);
  // Compares the whole list, which also shows that Willow had no sources before.
  expect((await findAgent("Willow"))?.sources).toEqual([added[0]?.id]);
});

test("an agent gets a website that another one has learned, and only once", async () => {
  await openAgentPage();
  // Locators are looked up when they are used, so they can be made before the dialog is open and
  // serve for both rounds.
  const [url, add] = [page.getByLabelText("Website URL"), page.getByRole("button", { name: "Add website" })];
  const known = (await listSources()).find((source) => source.url === "https://birchandbloom.example");
  openModal({ modal: "add-website" });
  await url.fill("birchandbloom.example");
  await add.click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect((await findAgent("Willow"))?.sources).toEqual([known?.id]);

  // The second round differs only in that Willow has the website by now, and this turns success
  // into a message at the field.
  openModal({ modal: "add-website" });
  await url.fill("birchandbloom.example");
  await add.click();
  await expect.element(url).toHaveAccessibleDescription(/This website is already added/);
  // Giving the website to Willow must not take it from Fern.
  expect((await findAgent("Fern"))?.sources).toContain(known?.id);
});

// The counterpart of retrying in the open dialog: whoever gives up must not leave behind a website
// that no agent has, as that would stand in the way of a later attempt.
test("a website that its agent didn't get can be added again after the dialog was closed", async () => {
  await openAgentPage();
  openModal({ modal: "add-website" });
  await page.getByLabelText("Website URL").fill("wiki.birchandbloom.example");
  await sandbox.setFaults({ fail: [{ match: "agents/sources/add", status: 500 }] });
  await page.getByRole("button", { name: "Add website" }).click();
  await expect.element(page.getByText("Couldn't add source.")).toBeVisible();
  useKnowledgeHubStore.getState().closeModal();
  // Polled, because the clean-up goes on after the dialog has closed. It has to work while the
  // fault for giving sources is still set.
  const findAdded = async () => (await listSources()).find((source) => source.url?.includes("wiki."));
  await expect.poll(findAdded).toBeUndefined();
});

// This time the creating request is the one that breaks, so the dialog has no id of a new website
// to go on with.
test("a website whose addition was cut off before its agent got it can be added again", async () => {
  await openAgentPage();
  openModal({ modal: "add-website" });
  await page.getByLabelText("Website URL").fill("wiki.birchandbloom.example");
  const add = page.getByRole("button", { name: "Add website" });
  // With `times: 1` only the first request is hit, so the second click needs no reset of the
  // faults.
  await sandbox.setFaults({ fail: [{ match: "add-url", loses_response: true, times: 1 }] });
  await add.click();
  await expect.element(page.getByText("Couldn't add source.")).toBeVisible();
  await add.click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  const added = (await listSources()).filter((source) => source.url?.includes("wiki."));
  // Willow must have exactly the wiki sources that exist, so a leftover from the first attempt
  // that she doesn't have would fail here.
  expect((await findAgent("Willow"))?.sources).toEqual(added.map(({ id }) => id));
});

test("a file for the Copilot waits until its agents are known", async () => {
  await openWorkspace();
  await renderScreen(<KnowledgeModals from="copilot" />);
  openModal({ modal: "add-file" });
  const save = page.getByRole("button", { name: "Save file" });
  // The form starts with `file: null`, which its schema refuses, and saving is possible only while
  // the form is valid.
  await expect.element(save).toBeDisabled();
  const input = document.querySelector("input[type=file]") as HTMLInputElement;
  await userEvent.upload(input, new File(["Open on Fridays"], "hours.txt", { type: "text/plain" }));
  // The Copilot has no agent id in the path, so the agents that get the file have to be looked up.
  // With that list failing, saving reports an error and keeps the dialog for another try.
  await sandbox.setFaults({ fail: [{ match: "ai-agents/agents/list", status: 500 }] });
  await save.click();
  await expect.element(page.getByText("Couldn't add source")).toBeVisible();
  await sandbox.setFaults({});
  await save.click();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  const file = (await listSources()).find(({ name }) => name === "hours.txt");
  const agents = await unwrap(internalAgentsClient().list());
  // Expects exactly two internal agents and the file in both; a third agent or one left out would
  // break the equality.
  expect(agents.map(({ sources }) => sources?.includes(file?.id ?? ""))).toEqual([true, true]);
});

// Two failures that must end differently: if the source itself can't be removed, the dialog stays
// for a retry, but once it is removed, trouble with the agents no longer counts as an error.
test("a deletion that fails can be repeated, and ends even if the agents can't be updated", async () => {
  await openAgentPage();
  const source = (await listSources()).find(({ name }) => name === "Care guide.pdf");
  openModal({ modal: "delete", sourceId: source?.id });
  const confirm = page.getByRole("button", { name: "Delete source" });
  // The dialog is open on Willow's page, yet it names the others that use the source. Waiting for
  // this text also makes sure that they are known before the click.
  await expect.element(page.getByText("Fern and Copilot will forget it, too.")).toBeVisible();
  await sandbox.setFaults({ fail: [{ match: "skills/remove", status: 500 }] });
  await confirm.click();
  await expect.element(page.getByText("Couldn't delete source")).toBeVisible();
  // Replaces the first fault, so removing the source works now and only taking it from the agents
  // fails.
  await sandbox.setFaults({ fail: [{ match: "agents/sources/remove", status: 500 }] });
  await confirm.click();
  await expect.element(page.getByText("Source deleted")).toBeVisible();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // Even with that request failing, Fern must not list the deleted source any more.
  expect((await findAgent("Fern"))?.sources).not.toContain(source?.id);
});

test("a source that a colleague has deleted meanwhile is gone, without an error", async () => {
  await openAgentPage();
  const source = (await listSources()).find(({ name }) => name === "Care guide.pdf");
  openModal({ modal: "delete", sourceId: source?.id });
  const confirm = page.getByRole("button", { name: "Delete source" });
  // Waits for the open dialog, so that the removal below happens behind its back and not before
  // it.
  await expect.element(confirm).toBeVisible();
  // Deletes directly through the client; the confirmation then asks for a source that is gone
  // already and has to count as success.
  await unwrap(skillsClient().remove({ id: source?.id ?? "" }));
  await confirm.click();
  await expect.element(page.getByText("Source deleted")).toBeVisible();
});

test("a custom interval is checked, and a preset chosen right after it wins", async () => {
  const [onChange, onError] = [vi.fn(), vi.fn()];
  await render(<AutoUpdateSelector onChange={onChange} onError={onError} />);
  const trigger = page.getByRole("button", { name: "Auto update selector" });
  const days = page.getByLabelText("Days between updates");
  await trigger.click();
  // 4 and 366 lie just outside the limits 5 and 365. "soon" isn't a number and is reported like an
  // empty field.
  for (const [text, problem] of [
    ["4", "Value must be 5-365"],
    ["366", "Value must be 5-365"],
    ["soon", "Value is required"],
  ] as const) {
    await days.fill(text);
    // Enter checks at once, without the delay that follows typing.
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByText(problem)).toBeVisible();
  }
  await days.fill("30");
  await userEvent.keyboard("{Enter}");
  await expect.element(trigger).toHaveTextContent("Every 30 days");
  await expect.element(days).not.toBeInTheDocument();
  // The last report has to be `undefined`, which is how a parent learns that the earlier problems
  // are over.
  expect(onError.mock.lastCall).toEqual([undefined]);

  await trigger.click();
  // Typing starts a delayed check of 45, and the preset is picked while that may still be pending.
  await days.fill("45");
  await page.getByLabelText("Every week").click();
  await expect.element(trigger).toHaveTextContent("Every week");
  // Waits longer than the selector's delay of 300 ms, so a timer that wasn't cancelled would have
  // reported 45 after the 7.
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(onChange.mock.lastCall).toEqual([7]);
});
