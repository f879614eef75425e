/*
 * Drives the whole widget view in a real browser against a test store. The tests act as the
 * visitor through roles and labels, and as the host through store events: they listen for what a
 * form sends and emit the success or error themselves. Views, drafts and sending are thus checked
 * together, from the click to the payload.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { discardFormDraft, saveFormDraft } from "../store/drafts";
import { useWidgetSelector } from "../store/store-context";
import type { SentForm, SentTicket } from "../store/store-events.types";
import type { FernholtFormConfiguration, ViewName } from "../store/views.types";
import { renderTestWidget } from "../testing/render-widget";
import { createTestWidgetStore } from "../testing/widget-store";
import { getFormDraftId } from "./forms/step-form-model";
import { WidgetViewRoot } from "./WidgetViewRoot";

/**
 * The exact match matters for string names: "Contact" is a tab, "Contact us" a button on the home
 * screen, and a loose match would find both.
 */
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const field = (name: string) => page.getByRole("textbox", { name });

/**
 * Follows the store's current view, so that a change of view in a test or by a click is rendered.
 */
function CurrentView() {
  return <WidgetViewRoot currentView={useWidgetSelector((store) => store.getCurrentView()) ?? "Homescreen"} />;
}

/**
 * The values sit next to limits of the home screen: one session is below the two that the visitor
 * counter needs, four questions are one more than the FAQ card shows, and the page address has a
 * query that must not be sent along.
 */
async function showHome(view: ViewName = "Homescreen") {
  const store = createTestWidgetStore({
    defaultWidget: "pallastrix",
    license: 7,
    page: { title: "Cart", url: "https://shop.example/cart?token=secret" },
    header: { text: "Welcome!" },
    visitorCounter: { session: { sessions: 1 } },
    config: {
      features: {
        homeScreen: { enabled: true },
        visitorCounter: { enabled: true },
        forms: { enabled: true, properties: { message: "Ask us", agent: { name: "Maya" }, responseTime: "hours" } },
        faq: {
          enabled: true,
          properties: {
            questions: ["A", "B", "C", "D"].map((name) => ({ summary: `Question ${name}`, details: `Answer ${name}` })),
          },
        },
      },
    },
  });
  store.addView("Homescreen", {});
  store.addView("Contact");
  store.addView("FAQ");
  for (const name of ["contact", "feedback", "bugreport"]) store.addView(`Form-${name}`, { name });
  store.addView("FernholtTicketForm", {});
  // The views are registered before one is chosen, and the choice is made before rendering, so the
  // first render already shows the requested view.
  store.setCurrentView(view);
  await renderTestWidget(store, <CurrentView />);
  return store;
}

test("the home screen shows what is configured, and leads to all questions", async () => {
  const store = await showHome();
  await expect.element(page.getByRole("heading", { name: "Welcome!" })).toBeVisible();
  await expect.element(page.getByText("Verified by Pallastrix")).not.toBeInTheDocument();
  store.setApplicationState({ visitorCounter: { isVisible: false, hidden: false, session: { sessions: 2 } } });
  await expect.element(page.getByText("2 people")).toBeVisible();

  await button("Question A").click();
  await button("Question B").click();
  // Opening the second question has closed the first. The fourth exceeds the card's limit and
  // appears only in the full view.
  await expect.element(button("Question A")).toHaveAttribute("aria-expanded", "false");
  await expect.element(button("Question D")).not.toBeInTheDocument();
  await button("Show all questions").click();
  await expect.element(button("Question D")).toBeVisible();
  await expect.element(button("Help")).toHaveAttribute("aria-current", "page");
});

test("the back button of a form leads to the home screen", async () => {
  await showHome("Form-contact");
  await button("Back to home").click();
  await expect.element(page.getByRole("heading", { name: "Welcome!" })).toBeVisible();
});

test("the channels card toggles from the keyboard and by a click beside its links", async () => {
  const store = await showHome();
  const channels = ["whatsapp", "telegram"].map((name) => ({ name, url: `https://${name}.example` }));
  store.updateView("Homescreen", { channels });
  const link = page.getByRole("link", { name: /Telegram/ });
  await expect.element(link).toBeVisible();
  // Clicks the element around the link rather than the link itself, which must open the list
  // without following the address.
  await userEvent.click(link.element().parentElement as Element);
  const toggle = button(store.localize("other_channels"));
  await expect.element(toggle).toHaveAttribute("aria-expanded", "true");
  // Focus is set explicitly, so that Enter reaches the toggle and closes the list again.
  toggle.element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(toggle).toHaveAttribute("aria-expanded", "false");
});

test("a form checks its steps, reopens where it was left and survives failed sends", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const store = await showHome("Form-bugreport");
  const sent: SentForm[] = [];
  // The first two sends fail and the third succeeds, which is why the payload is read from index 2
  // at the end.
  store.on("send_form", (form) => {
    sent.push(form);
    store.emit(sent.length < 3 ? "send_form_error" : "send_form_success");
  });

  await field("Share the details").fill("The cart is empty");
  await userEvent.upload(
    document.querySelector("input[type=file]") as Element,
    new File(["log"], "log.txt", { type: "text/plain" }),
  );
  await button("Next").click();
  // The last step is sent without an email address. This must show an error and emit nothing, or
  // the count of sends would be off.
  await button("Send").click();
  await expect.element(page.getByText("Please enter a valid email address.")).toBeVisible();
  await button("Contact").click();
  // The hint in the row proves that a draft was kept. The reopened form must show the email field
  // at once, because it was left on the second step.
  await button(/Report a problem.*Continue writing/).click();
  await field("What's your email?").fill("ada@example.com");
  await button("Send").click();

  // The button that sent the form is gone, and Tab goes on with what took its place.
  await expect.element(button("Send again")).toBeVisible();
  await userEvent.tab();
  await expect.element(button("Send again")).toHaveFocus();
  await button("Send again").click();
  // Leaves the form after the second failure; the next send works without typing anything again,
  // so the answers have survived.
  await button("Save and try later").click();
  await button("Contact us").click();
  await button(/Continue writing/).click();
  await button("Send").click();
  await expect.element(page.getByText(/few hours.*reply to ada@example.com/)).toBeVisible();
  // The address has lost its query, and the file is listed as an attachment as well as counted in
  // the answers. The empty object for the second step matches whatever it contains.
  expect(sent[2]).toMatchObject({
    replyTo: "ada@example.com",
    website: { title: "Cart", url: "https://shop.example/cart" },
    attachments: [{ name: "log.txt" }],
    steps: [{ answers: [{ value: "The cart is empty" }, { value: "1 file attached" }] }, {}],
  });

  await button("Done").click();
  await button("Contact").click();
  // The exact name no longer includes the hint to continue, so the draft is gone after the
  // successful send.
  await expect.element(button("Report a problem")).toBeVisible();
});

test("two forms that are sent at once each get their own result, also after leaving the view", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const store = await showHome("Form-contact");
  const sent: string[] = [];
  // Only records the names. The results are emitted by hand further down, which keeps the first
  // form in flight while the second is sent.
  store.on("send_form", ({ name }) => sent.push(name));
  await field("What's your email?").fill("ada@example.com");
  await button("Next").click();
  await field("Your message").fill("Hello");
  await button("Send").click();
  await expect.poll(() => sent).toEqual(["contact"]);

  // Puts the second form straight into its failed state, so that it offers to send again without
  // being filled in.
  saveFormDraft(store, getFormDraftId("feedback"), {});
  store.updateView("Form-feedback", { submitError: "unknown", values: { rate: "5", email: "ada@example.com" } });
  store.setCurrentView("Form-feedback");
  await button("Send again").click();
  // The first result belongs to the contact form, which was sent first. It must show its success
  // although another view is open, while the feedback form is still sending and later receives the
  // error.
  store.emit("send_form_success");
  await expect.poll(() => sent).toEqual(["contact", "feedback"]);
  store.setCurrentView("Form-contact");
  await expect.element(page.getByRole("heading", { name: "Message sent" })).toBeVisible();
  expect(store.getView("Form-feedback")?.isSending).toBe(true);
  store.setCurrentView("Form-feedback");
  store.emit("send_form_error");
  await expect.element(button("Save and try later")).toBeVisible();
});

test("a form begins anew, or no longer offers to send it again, once another tab has sent it", async () => {
  const store = await showHome("Form-contact");
  // Discarding the draft in the store stands for the other tab. It is done once in the middle of
  // the form and once while a failed send is shown; both times the form must return to an empty
  // first step.
  const sendFromOtherTab = () => discardFormDraft(store, getFormDraftId("contact"));
  const email = field("What's your email?");
  await email.fill("ada@example.com");
  await button("Next").click();
  await field("Your message").fill("Hello");
  sendFromOtherTab();
  await expect.element(email).toHaveValue("");

  await email.fill("ada@example.com");
  store.updateView("Form-contact", { submitError: "unknown" });
  await expect.element(button("Send again")).toBeVisible();
  sendFromOtherTab();
  await expect.element(email).toHaveValue("");
});

test("a Moment takes the view behind it out of the tab order, but not the tabs", async () => {
  const store = await showHome();
  await expect.element(button("Contact us")).toBeVisible();
  // The element is looked up before the Moment opens, so the check below concerns the same node
  // even once it is covered.
  const covered = button("Contact us").element();
  store.updateView("Moment", { show: true, data: { url: "https://app.example" } });
  await expect.poll(() => covered.closest("[inert]")).not.toBeNull();
  expect(button("Contact").element().closest("[inert]")).toBeNull();
});

test("the ticket form asks for consent, keeps a ticket that failed and updates the customer", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const store = await showHome("FernholtTicketForm");
  await expect.element(page.getByText("Ticket form is not available now, please try again later")).toBeVisible();
  // Every text of the form is its own key.
  const configuration = new Proxy(
    { licenseID: 7, teamID: "team", consentMode: "checkbox" },
    { get: (known, key) => Reflect.get(known, key) ?? key },
  );
  store.updateView("FernholtTicketForm", { fernholtFormConfiguration: configuration as FernholtFormConfiguration });
  const sent: SentTicket[] = [];
  // Only the first ticket fails, so the second send shows whether the ticket was kept.
  store.on("send_fernholt_form", (ticket) => {
    sent.push(ticket);
    store.emit(sent.length === 1 ? "send_fernholt_form_error" : "send_fernholt_form_success");
  });

  await field("nameLabel").fill("Ada");
  await field("emailLabel").fill("ada@");
  // The incomplete address must hold the form on its first step, so the corrected one can be
  // entered right away.
  await button("Next").click();
  await expect.element(page.getByText("emailInvalidError")).toBeVisible();
  await field("emailLabel").fill("ada@example.com");
  await button("Next").click();
  await field("subjectLabel").fill("Refund");
  await field("messageLabel").fill("Order 12");
  await button("Next").click();
  // Consent is missing here, so nothing may be sent yet; otherwise this attempt would use up the
  // failure meant for the next one.
  await button("sendLabel").click();
  await expect.element(page.getByText("consentRequiredError")).toBeVisible();
  await page.getByRole("checkbox").click();
  await button("sendLabel").click();

  await expect.element(page.getByText("sendErrorMessage")).toBeVisible();
  await button("Back").click();
  await expect.element(page.getByText("Welcome!")).toBeVisible();
  store.setCurrentView("FernholtTicketForm");
  // After leaving and returning, sending works at once: the reopened form is on its last step,
  // with the texts and the consent still in place.
  await button("sendLabel").click();
  await expect.element(page.getByText("sendSuccessLabel")).toBeVisible();
  expect(sent[1]).toEqual({
    requester: { name: "Ada", email: "ada@example.com" },
    subject: "Refund",
    message: { text: "Order 12" },
    licenseID: 7,
    assignment: { team: { ID: "team" }, agent: null },
    teamIDs: ["team"],
    isBooster: true,
  });
  // The name and address from the ticket have also reached the session user.
  expect(store.getSessionUser()).toMatchObject({ name: "Ada", email: "ada@example.com" });
});
