/*
 * Drives the SMS settings pages in a real browser against a sandbox backend, from buying a number
 * to registering a business profile and a program. Most tests begin with open, which prepares a
 * workspace, reads its sample numbers and returns helpers for the rendered screen. Failures are
 * planted in the sandbox just before the click that should meet them, and the requests it recorded
 * are compared at the end. The steps within a test build on each other, so their order matters.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { smsPhoneNumbersQuery } from "@/services/sms/phone-numbers/phone-numbers.list";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as keywords from "./keywords/keywords.route";
import * as newNumber from "./new-number/new-number.route";
import * as numbers from "./numbers/numbers.route";
import * as brand from "./registration/brand/brand-registration.route";
import * as program from "./registration/program/program-registration.route";
import * as layout from "./sms.route";

/**
 * Mirrors the paths of the app's SMS route table with modules that are already imported, so a path
 * changed there must be changed here too.
 */
const routes = [
  routeOf(smsPaths.base, layout, [
    routeOf(":phoneNumberId?", numbers),
    routeOf("new-number", newNumber),
    routeOf(":phoneNumberId/keyword", keywords),
    routeOf("brand/registration", brand),
    routeOf("campaign/registration", program),
  ]),
];

/** `at` gets the ids of the sample numbers: active, in review, unregistered, without replies, and so on. */
async function open(at: (ids: string[]) => string) {
  // The workspace has to be open before its numbers are read, and the ids have to be known before
  // the address can be built from them.
  await openWorkspace({ environment: "labs" });
  const ids = await smsPhoneNumbersQuery.ensure();
  const screen = await renderScreen(routes, { at: at(ids) });
  const button = (name: string) => screen.getByRole("button", { name, exact: true });
  return {
    screen,
    ids,
    button,
    // Takes the first match because a text may appear more than once on a page, and a locator with
    // several matches is an error.
    sees: (text: string) => expect.element(screen.getByText(text).first()).toBeVisible(),
    async fill(values: Record<string, string>) {
      for (const [name, value] of Object.entries(values))
        await screen.getByRole("textbox", { name, exact: true }).fill(value);
    },
    async pick(name: string, option: string) {
      await screen.getByRole("combobox", { name }).click();
      await screen.getByRole("option", { name: option }).click();
    },
  };
}

/**
 * Answers one matching request with status 400 and lets later ones through, so the same click can
 * be repeated as a successful retry.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });
const setCarrier = (decision: string) => sandbox.call("POST", "sms/carrier", { delay_ms: 0, decision });

test("an unknown number leads to the first, and disconnecting that one moves on to the next", async () => {
  const { screen, ids, button, sees } = await open(() => smsPaths.number("gone"));
  await button("Open +1 303 555 0142 actions").click();
  expect(screen.getUrl()).toBe(`${smsPaths.base}/${ids[0]}`);
  await screen.getByRole("menuitem", { name: "Disconnect number" }).click();
  // Planted only now, so that no earlier request for this number uses up the single failure.
  await failOnce(`phone-numbers/${ids[0]}`);
  await button("Disconnect").click();
  await sees("Number failed to disconnect!");
  await button("Disconnect").click();
  // Polled, because the address changes only after the request has finished.
  await expect.poll(screen.getUrl).toBe(`${smsPaths.base}/${ids[1]}`);

  await screen.getByRole("cell", { name: "+1 888 555 0117", exact: true }).click();
  await sees("Registration in review");
  await expect.element(button("Manage chat routing")).toBeEnabled();
});

test("a rejected purchase keeps its answers, and a completed one opens its number", async () => {
  const { screen, button, fill, sees } = await open(() => smsPaths.newNumber);
  await button("Next").click();
  await button("Get number").click();
  await sees("Business name is required");
  await fill({ "Business name": "Ada", "Contact email": "ada@example.com" });
  await screen.getByRole("spinbutton").fill("212");
  await setCarrier("reject");
  await button("Get number").click();
  await sees("The carrier rejected the purchase.");
  await setCarrier("approve");
  // Nothing is filled in again, so this purchase can succeed only with the answers kept from the
  // rejected one.
  await button("Get number").click();
  await expect
    .element(screen.getByRole("region", { name: /^\+1 212 555 .* details/ }))
    .toHaveTextContent("Registration required");
});

test("a business profile that is corrected after a failed registration is updated, not created again", async () => {
  const { button, fill, pick, sees } = await open((ids) => smsPaths.brandRegistration(ids[2] ?? ""));
  await button("Or create a new business profile.").click();
  await fill({
    "Business name": "Ada",
    "Legal name": "Ada Inc.",
    Website: "https://ada.example",
    "Tax ID": "111111111",
  });
  await fill({ Street: "1 Main St", City: "Denver", "State or province": "CO", "Postal code": "80202" });
  await fill({ "First name": "Ada", "Last name": "L", Email: "ada@example.com", Phone: "+1 303 555 0100" });
  await pick("Legal form", "Private company");
  await pick("Industry", "Agriculture");
  await button("Next").click();
  // Saving and registering are separate requests. Only the second fails, so the profile already
  // exists when the error appears.
  await failOnce("register");
  await button("Submit").click();
  await sees("saved, but not yet submitted");
  await expect.element(button("Submit")).toBeInViewport({ ratio: 0.9 });

  await button("Back").click();
  // The changed payload no longer equals the saved one, so the next submission saves again under
  // the known id before it registers.
  await fill({ "Tax ID": "222222222" });
  await button("Next").click();
  await button("Submit").click();
  await sees("Business profile submitted");
  // Keeps the requests that carry a tax ID, which leaves out the register calls. The fallback to
  // {} is needed because JSON.stringify(undefined) is not a string.
  const writes = (await sandbox.getLog()).filter(({ payload }) => JSON.stringify(payload ?? {}).includes("taxId"));
  // The array must match in length as well, so a second POST would fail the test.
  expect(writes).toMatchObject([
    { method: "POST", payload: { taxId: "111111111" } },
    { method: "PUT", payload: { taxId: "222222222" } },
  ]);
});

/**
 * Holds back each XMLHttpRequest from now on and returns a function that sends those collected so
 * far. Call that function once, since a request can't be sent twice. The spy stays until the test
 * ends, so later requests are held as well.
 */
function holdUploads(): () => void {
  // Taken before the spy is installed; looked up later, send would be the mock and would only
  // queue the request again.
  const { send } = XMLHttpRequest.prototype;
  const held: (() => void)[] = [];
  // A regular function, because the mock needs the request as its this value; an arrow function
  // would not receive it.
  const spy = vi.spyOn(XMLHttpRequest.prototype, "send").mockImplementation(function (this: XMLHttpRequest, body) {
    held.push(() => send.call(this, body));
  });
  onTestFinished(() => spy.mockRestore());
  return () => {
    for (const release of held) release();
  };
}

test("a program waits for its documents, and is locked once it has been created", async () => {
  const { screen, button, fill, pick, sees } = await open((ids) =>
    smsPaths.campaignRegistration({ phoneNumberId: ids[2] ?? "", brandId: "" }),
  );
  await fill({ "Messaging program name": "News", "Messaging program summary": "We text news." });
  await pick("Use cases", "Customer care");
  // Closes the list of use cases, which stays open after a choice because several can be selected.
  await userEvent.keyboard("{Escape}");
  await button("Next").click();
  await sees("How do customers opt in?");
  await button("Next").click();
  await sees("Turn on at least one opt-in method");
  await expect.element(screen.getByLabelText("In person or by phone")).toHaveFocus();
  // The space key switches on the method that the failed step has just focused, so this line
  // relies on the focus check above.
  await userEvent.keyboard(" ");
  await fill({ "Opt-in wording": "May we?", "Terms and conditions URL": "https://ada.example/terms" });

  await failOnce("documents/campaigns");
  const fileInput = screen.container.querySelector("input[type=file]") as HTMLInputElement;
  await userEvent.upload(fileInput, new File(["%PDF"], "proof.pdf", { type: "application/pdf" }));
  await sees("Some files could not upload.");
  // Installed after the first upload has failed and before the retry, so that the retry is the
  // request left pending.
  const release = holdUploads();
  await button("Retry proof.pdf").click();
  await button("Collapse button").click();
  await expect.element(button("Collapse button")).toHaveAttribute("aria-expanded", "false");
  await button("Next").click();
  await fill({
    "Example message": " Hi ",
    "Opt-in confirmation": "In",
    "Reply to HELP": "Help",
    "Reply to STOP": "Out",
  });
  await fill({ Email: "ada@example.com", Phone: "+1 303 555 0100" });
  await button("Next").click();
  // The form can be filled in to the end during an upload, but it can't be submitted until the
  // held request is released.
  await expect.element(button("Submit")).toBeDisabled();
  release();
  await sees("proof.pdf");

  await failOnce("register");
  await button("Submit").click();
  await sees("saved, but not yet submitted");
  // The campaign was created before registration failed, so its details can no longer be edited;
  // only the submission can be repeated.
  await expect.element(button("Edit details")).toBeDisabled();
  await button("Submit").click();
  await sees("Messaging program submitted");
  // Two submissions left a single campaign request. " Hi " arrives trimmed, the blank second
  // example is gone, and the retried document appears once.
  expect(await sandbox.getPayloads("sms/campaigns")).toMatchObject([
    { exampleMessages: ["Hi"], supportingDocuments: [expect.any(String)] },
  ]);
});

test("registration turns away a number that needs none, and recovers from a failed load", async () => {
  const { screen, ids, button, sees } = await open((all) => smsPaths.brandRegistration(all[3] ?? ""));
  await expect.poll(screen.getUrl).toBe(`${smsPaths.base}/${ids[0]}`);
  // The failure hits the profiles loaded when registration opens, so the error page replaces the
  // form and its retry runs the load again.
  await failOnce("brands");
  await button("Register").click();
  await sees("Registration details couldn’t load");
  await button("Try again").click();
  await sees("Which business profile is this number for?");
});

test("a workspace without SMS is offered early access on every SMS page", async () => {
  // Skips open and its labs workspace. The layout shows the promotion whatever page the address
  // names, so the made-up id "any" is enough.
  const screen = await renderScreen(routes, { at: smsPaths.keywordReplies("any") });
  await screen.getByRole("button", { name: "Request early access" }).click();
  await expect.element(screen.getByText("Early access requested.")).toBeVisible();
  expect(await sandbox.getPayloads("phone-numbers/any/keywords")).toEqual([]);
});
