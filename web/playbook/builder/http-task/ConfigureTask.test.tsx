/*
 * Drives the skill builder page in a browser, from the first prompt to the form for an HTTP task.
 * Both tests start with `askForRequest`, which brings the form up and returns a helper for typing.
 * One follows a request through validation, a trial run and saving, then searches what the app has
 * kept for the secret header value. The other abandons the form by sending a new message.
 */
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import * as builder from "../skill-builder.route";

/**
 * Distinctive enough that finding it in the kept data can only mean that the header value got
 * there.
 */
const SECRET = "key-of-the-warehouse";

async function askForRequest() {
  const screen = await renderScreen([routeOf("/playbook/generate", builder)], { at: "/playbook/generate" });
  // The keystrokes below go to whatever has focus, so the prompt must have it first.
  await expect.element(screen.getByRole("textbox", { name: "Describe your skill" })).toHaveFocus();
  await userEvent.keyboard("Ask our own system for the order{Enter}");
  await expect.element(screen.getByRole("textbox", { name: "URL" })).toBeVisible();
  const type = async (name: string, text: string) => {
    // Several rows can share a name, and the first is taken. The click puts focus there, and the
    // text is then typed into what the field already holds.
    await screen.getByRole("textbox", { name }).first().click();
    await userEvent.keyboard(text);
  };
  return { screen, type };
}

/**
 * Asks for the orders through the same client method that tries out a task, so the test needs no
 * fixed order number.
 */
async function findOrderNumber(): Promise<string> {
  const request = { method: "GET", url: "https://api.example.com/orders", params: {}, headers: {}, body: "" };
  const { response_body } = await unwrap(workflowsClient().tryHttpTask({ request, values: {} }));
  const [newest] = response_body as { number: string }[];
  return newest?.number ?? "";
}

beforeEach(() => openWorkspace());

test("a request is set up, tried out with an example, and saved without showing its secrets to anybody", async () => {
  const { screen, type } = await askForRequest();
  const proceed = screen.getByRole("button", { name: "Continue" });
  await type("URL", "http://api.example.com/orders/status?number=");
  await expect.element(screen.getByRole("textbox", { name: "Parameter key" })).toHaveValue("number");
  // Leaving the field brings out its error message.
  await userEvent.keyboard("{Tab}");
  await expect.element(screen.getByText("Start the address with https://")).toBeVisible();
  await expect.element(proceed).toBeDisabled();
  // Home puts the caret before `http` and four steps to the right put it after the `p`, so the
  // typed `s` makes it `https` and leaves the rest of the address alone.
  await type("URL", "{Home}{ArrowRight}{ArrowRight}{ArrowRight}{ArrowRight}s");

  const value = screen.getByRole("textbox", { name: "Parameter value" });
  await value.click();
  // The index starts at zero, so this is the second such button on the page.
  await screen.getByRole("button", { name: "Insert variable" }).nth(1).click();
  await screen.getByRole("option", { name: "subject" }).click();
  await expect.element(value).toHaveFocus();
  // The variable was inserted in the parameter row, yet the URL shows it too, because both are
  // views of one draft.
  await expect.element(screen.getByRole("textbox", { name: "URL" })).toHaveTextContent("number=subject");

  await screen.getByRole("button", { name: "Headers" }).click();
  await screen.getByRole("button", { name: "Add header" }).click();
  await type("Header key", "X-Key");
  await type("Header value", SECRET);
  await proceed.click();

  const run = screen.getByRole("button", { name: "Test and Continue" });
  // The first run has no example value, so it must ask for one.
  await run.click();
  await expect.element(screen.getByText("Enter a value to test with.")).toBeVisible();
  // No order has the number 0, so this run shows how the service's own error answer is presented.
  await type("Variable value for Ticket: subject", "0");
  await run.click();
  await screen.getByRole("button", { name: "Details" }).click();
  await expect.element(screen.getByText('"There is no such order."')).toBeVisible();
  await userEvent.keyboard("{Escape}");

  // `fill` replaces the 0 from the failed run, whereas typing would add to it.
  await screen.getByRole("textbox", { name: "Variable value for Ticket: subject" }).fill(await findOrderNumber());
  await run.click();
  await screen.getByRole("button", { name: "Save", exact: true }).click();
  await expect.element(screen.getByLabelText("HTTP task saved")).toBeVisible();
  await expect.element(screen.getByText("Your skill is ready")).toBeVisible();

  const mutations = queryClient().getMutationCache().getAll();
  const queries = queryClient().getQueryCache().getAll();
  // Gathers the places where the secret could linger: the states of mutations and queries, the
  // conversation store, both browser storages and the sandbox's log. Turning them into one string
  // finds it at any depth.
  const kept = [
    [...mutations, ...queries].map(({ state }) => state),
    useSkillBuilderStore.getState(),
    { ...localStorage },
    { ...sessionStorage },
    await sandbox.getLog(),
  ];
  expect(JSON.stringify(kept)).not.toContain(SECRET);
});

test("a request that the user leaves behind isn't shown as saved", async () => {
  const { screen, type } = await askForRequest();
  await type("URL", "https://api.example.com/orders");
  // Sending another message while the form is open leaves the request unsaved.
  await screen.getByRole("textbox", { name: "Describe your skill" }).click();
  await userEvent.keyboard("And make it urgent{Enter}");
  await expect.element(screen.getByText("https://api.example.com/orders")).toBeVisible();
  // `elements()` looks once without waiting, so the awaited check of the address has to come
  // first; before that, the absence of the label would prove nothing.
  expect(screen.getByLabelText("HTTP task saved").elements()).toHaveLength(0);
});
