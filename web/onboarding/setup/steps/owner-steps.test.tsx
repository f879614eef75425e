/*
 * Runs the owner's set-up steps one at a time in a browser against a sandboxed backend. openStep
 * renders a step and returns helpers to press buttons, look for text, read tracked events and
 * check that the step is over. Faults set with refuse stay until setFaults({}) clears them, which
 * is how a test goes from a failed request to a successful second try.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { accountQuery } from "@/services/accounts/accounts.get";
import { sandbox } from "@/testing/render-screen";
import { useSetupStore } from "../setup-store";
import { openStep, refuse } from "../testing/open-step";
import { EmailForwardingStep } from "./email-forwarding/EmailForwardingStep";
import { InviteTeammatesStep } from "./invite/InviteTeammatesStep";
import { NameStep } from "./name/NameStep";
import { ReplyIdentityStep } from "./reply-identity/ReplyIdentityStep";

test("the owner's name can be confirmed at once, and a refused one doesn't keep the owner", async () => {
  const { screen, button, press, sees, isOver } = await openStep(NameStep);
  const name = screen.getByPlaceholder("Name");
  await expect.element(name).toHaveValue(accountQuery.read("me")?.name);
  // The stored name is valid as it stands, so no typing is needed to go on.
  await expect.element(button("Next")).toBeEnabled();
  // A lone space counts as empty, which shows that the required check looks past whitespace.
  await name.fill(" ");
  await expect.element(button("Next")).toBeDisabled();
  await name.fill(" Nora L. ");
  // The update is refused, yet isOver below must hold: NameStep completes after a failure too.
  await refuse("accounts/me");
  await press("Next");
  await sees("Couldn't save your name. Update it later in Teammates.");
  await isOver();
});

test("the sender name keeps the owner until it is saved, and the preview follows it", async () => {
  const { screen, button, press, sees, isOver } = await openStep(ReplyIdentityStep);
  // The field starts empty here, unlike the name step, so there is nothing to confirm yet.
  await expect.element(button("Next")).toBeDisabled();
  await screen.getByLabelText("Display name").fill("Birch Care");
  // Read before anything is saved: the preview takes its name from the form's current value and
  // not from the stored team.
  expect(useSetupStore.getState().activePreview).toMatchObject({ type: "reply-identity", displayName: "Birch Care" });
  await refuse("v1/teams");
  await press("Next");
  await sees("Couldn't save your display name. Update it later in Replying.");
  // Lifts the refusal so that the same button, with the text still in the field, can now succeed.
  await sandbox.setFaults({});
  await press("Next");
  await isOver();
  // Looks at the payload that was sent, so the test also fails if the name goes out under another
  // field than replyName.
  expect(await sandbox.getPayloads("v1/teams")).toContainEqual(
    expect.objectContaining({ fields: { replyName: "Birch Care" } }),
  );
});

// The last column is the expected count. The address that ends the first row is the only one in
// the second, and it isn't among the successful ones, which gives 1 of 2 and 0 of 1.
test.each([
  ["one of two", "ben@shop.example, nora@birchandbloom.example", 1],
  ["none", "nora@birchandbloom.example", 0],
])("an invitation that reaches %s is counted, and only a whole failure is reported", async (_, emails, sent) => {
  const { screen, press, getEvents, sees, isOver } = await openStep(InviteTeammatesStep);
  await screen.getByRole("textbox").fill(emails);
  await press("Send invitations");
  // Holds for both rows, as the step completes even when nobody was invited.
  await isOver();
  expect(getEvents("setupFlowInviteTeammatesStepCompleted")).toEqual([
    expect.objectContaining({ invitations_sent: sent, is_skipped: false }),
  ]);
  const failure = "Couldn't send invites. Add teammates later in Teammates.";
  // A partial success stays silent; the message belongs to a count of 0.
  if (sent === 0) await sees(failure);
  else await expect.element(screen.getByText(failure)).not.toBeInTheDocument();
});

test("an unknown provider is picked by hand, and an unfinished test counts as skipped", async () => {
  const { screen, press, getEvents, sees, isOver } = await openStep(EmailForwardingStep);
  const email = screen.getByLabelText("Your support email");
  await expect.element(email).toHaveFocus();
  // Typed through the keyboard rather than filled, so it reaches the field only because that field
  // has the focus. The text has no domain and must be rejected.
  await userEvent.keyboard("help");
  await press("Set up forwarding");
  await sees("Enter a valid email address");
  await email.fill("help@shop.test");
  // Now the address is valid but saving it is refused, so the step has to stay where it is and
  // allow another try.
  await refuse("v1/licenses/3910442");
  await press("Set up forwarding");
  await sees("Couldn't save your support email. Try again.");
  await sandbox.setFaults({});
  await press("Set up forwarding");

  await sees("Choose your email provider");
  // Picks one provider, goes back and picks another. The choice that counts in the end is the
  // second.
  await screen.getByRole("button", { name: "Microsoft Outlook" }).click();
  await press("Choose a different one");
  await screen.getByRole("button", { name: "Microsoft 365" }).click();
  await press("Send forwarding instructions to your organization's administrator.");
  await screen.getByLabelText("Send the instructions to").fill("it@shop.example");
  await press("Send");
  await sees("Forwarding instructions sent.");

  // No forwarding request is simulated in this test, so the forwarding test has nothing to pass on
  // when the set-up is finished.
  await press("Continue to testing");
  await press("Test forwarding");
  await press("Finish setup");
  await isOver();
  // One event for each of the two picks, both made by hand.
  expect(getEvents("emailChannelFwInstructionsOpened").map((event) => event?.email_chanel_selection_method)).toEqual([
    "manual",
    "manual",
  ]);
  // Finishing without a passed test is tracked as skipped, with the provider from the second pick.
  expect(getEvents("setupFlowProviderStepCompleted")).toEqual([
    expect.objectContaining({ is_skipped: true, email_provider: "office365" }),
  ]);
});

test("a known provider's instructions follow at once, and a passed test finishes the step", async () => {
  const { screen, press, getEvents, sees, isOver } = await openStep(EmailForwardingStep);
  await press("Set up forwarding");
  await sees("Gmail / Google Workspace");
  // Simulates the incoming forwarding request; the verification dialog used next is looked up
  // after it.
  await sandbox.call("POST", "forwarding-request", {});
  const verification = screen.getByRole("dialog");
  // Confirming may call window.open, so it is stubbed to keep a real tab from opening during the
  // test.
  vi.spyOn(window, "open").mockReturnValue(null);
  await verification.getByRole("button", { name: "Confirm address" }).click();
  await verification.getByRole("button", { name: "Continue to testing" }).click();
  await press("Test forwarding");
  await sees("Forwarding works");
  await press("Finish setup");
  await isOver();
  // Exactly one event, marked as auto-detected, because no provider was picked by hand.
  expect(getEvents("emailChannelFwInstructionsOpened")).toEqual([
    expect.objectContaining({ email_chanel_selection_method: "auto_detected", placement: "onboarding" }),
  ]);
  expect(getEvents("setupFlowProviderStepCompleted")).toEqual([
    expect.objectContaining({ is_skipped: false, email_provider: "gmail" }),
  ]);
});
