/*
 * Renders the customer dialogs, cards and order details in a browser and drives them as a user
 * would. The first three tests work on a customer created in the sandbox, whose data they change
 * or whose requests they make fail. The last three render `CustomerCard` with a literal customer
 * and, where saving matters, check the calls of mocked handlers.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { customersClient } from "@/services/agent-chat/customers/customers.instance";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { externalAccountsQuery } from "@/services/store-orders/external-accounts.get";
import { toOrderGlobalId } from "@/services/store-orders/store-links";
import { storeQueriesClient } from "@/services/store-orders/store-queries.instance";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { BanCustomerModal } from "./ban/BanCustomerModal";
import { UnbanCustomerModal } from "./ban/UnbanCustomerModal";
import { CustomerCard } from "./customer-card/CustomerCard";
import { OrderDetails } from "./drawer/OrderDetails";
import { TicketsCustomerProfileCard } from "./hover-card/TicketsCustomerProfileCard";

/**
 * Starting a chat is what creates the customer here; the profile is then read back by its id, so
 * the tests get it as the service returns it.
 */
async function addCustomer() {
  await openWorkspace();
  const { customer_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello" });
  return unwrap(customersClient().get({ id: customer_id }));
}

test("a refused ban keeps its dialog and duration, and a ban can be lifted", async () => {
  const customer = await addCustomer();
  const findBan = async () => (await customerBansQuery.ensure()).find((ban) => ban.customer_id === customer.id);
  const onClose = vi.fn();
  // The refusal is used up by one request, so the second click on the same button goes through.
  await sandbox.setFaults({ fail: [{ match: "ban_customer", status: 400, times: 1 }] });
  const screen = await renderScreen(<BanCustomerModal customerId={customer.id} onClose={onClose} />);
  await screen.getByText("3 days").click();
  await screen.getByRole("button", { name: "Ban customer" }).click();
  await expect.element(screen.getByText("Customer not banned.")).toBeVisible();
  expect(onClose).not.toHaveBeenCalled();
  await screen.getByRole("button", { name: "Ban customer" }).click();
  await expect.poll(() => onClose).toHaveBeenCalled();
  // The duration isn't picked again after the refusal, so an expiry three days from now shows that
  // the dialog kept it. A day has 86,400,000 ms, and a precision of 1 allows for a difference
  // under 0.05 days, or 72 minutes.
  expect((Date.parse((await findBan())?.expires_at ?? "") - Date.now()) / 86_400_000).toBeCloseTo(3, 1);

  await screen.unmount();
  const next = await renderScreen(<UnbanCustomerModal customer={customer} onClose={onClose} />);
  await next.getByRole("button", { name: "Unban customer" }).click();
  await expect.poll(findBan).toBeUndefined();
});

test("a requester's card shows their record and marks them as VIP; an unknown one has no actions", async () => {
  const { id } = await addCustomer();
  const renderCard = (name: string, customerID: string) => {
    // Just two fields of the source are filled in, hence the cast.
    const source = { detailedSource: "email", customerID } as Ticket["source"];
    return (
      <TicketsCustomerProfileCard
        ticket={{ ID: name, requester: { name, email: "a@example.com" }, source }}
        isTriggerInline
      >
        {name}
      </TicketsCustomerProfileCard>
    );
  };
  const screen = await renderScreen(
    <p>
      {renderCard("Known", id)} and {renderCard("Stranger", "gone")}
    </p>,
  );
  // A locator is looked up anew at each use, so `card` first means the card of Known and later
  // that of Stranger.
  const card = screen.getByRole("dialog");
  await screen.getByText("Known").hover();
  await expect.element(card.getByText("Ada Quill")).toBeVisible();
  await card.getByRole("button", { name: "Add to VIP" }).click();
  await expect.element(screen.getByText("Added to VIP")).toBeVisible();
  await expect.element(card.getByRole("button", { name: "Remove VIP" })).toBeVisible();

  await screen.getByText("Stranger").hover();
  // This waits for the second card; the check after it reads the elements at once and could
  // otherwise still find the buttons of the first one.
  await expect.element(screen.getByRole("dialog", { name: "Profile of Stranger" })).toHaveTextContent("a@example.com");
  expect(card.getByRole("button", { name: /VIP/ }).elements()).toEqual([]);
});

test("a colleague's order note is replaced only once the user knows of it, and what was typed isn't lost", async () => {
  const { id } = await addCustomer();
  await sandbox.placeOrder(id);
  // The order was placed after `addCustomer` read the profile, so the profile has to be read
  // again.
  const [order] = (await unwrap(customersClient().get({ id }))).orders ?? [];
  if (!order) throw new Error("The order is missing.");
  const { accounts } = await externalAccountsQuery.ensure();
  const store = accounts.find(({ platform }) => platform === "shopify")?.uuid ?? "";
  const screen = await renderScreen(<OrderDetails order={order} />);
  const note = screen.getByRole("textbox", { name: "Order note" });
  await screen.getByText("Add note").click();
  // Written past the screen while the editor is already open, so the editor still knows of no note
  // and the first Enter is refused.
  await storeQueriesClient().updateOrderNote(toOrderGlobalId(order.order_id), "Leave it at the door", store);
  await note.fill("Ring twice");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("This has been changed meanwhile.")).toBeVisible();

  // The colleague's note is on screen by now. Clicking it brings the editor back with the typed
  // text, and the second Enter may replace the note.
  await screen.getByRole("button", { name: "Leave it at the door" }).click();
  await expect.element(note).toHaveValue("Ring twice");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Note has been updated.")).toBeVisible();
  await expect.element(screen.getByText("Ring twice")).toBeVisible();
});

test("a suggestion shows only for an empty field, and an unchanged phone number isn't saved", async () => {
  const phone = { phone_number: "+441134960321", suggested_phone_number: "+441134960000" };
  const customer = { id: "c", suggested_email: "ada@example.com", ...phone };
  const saves = { onEmailSave: vi.fn(), onPhoneSave: vi.fn() };
  const screen = await renderScreen(<CustomerCard customer={customer} editable canAcceptSuggestions {...saves} />);
  await screen.getByRole("button", { name: "Accept suggested email" }).click();
  expect(saves.onEmailSave).toHaveBeenCalledWith("ada@example.com");

  const input = screen.getByPlaceholder("Enter phone number");
  // Each round first types a number without a country code, which keeps the editor open with a
  // message. The first number is the stored one in another notation, 0044 for +44, and closes the
  // editor without a save; the second differs in its last digits and is saved as "+441134960999".
  for (const typed of ["0044 113 496 0321", "0044 113 496 0999"]) {
    await screen.getByText("+44 113 496 0321").click();
    await input.fill("1134960321");
    await userEvent.keyboard("{Enter}");
    await expect.element(screen.getByText("Include a country code starting with +")).toBeVisible();
    await input.fill(typed);
    await userEvent.keyboard("{Enter}");
    await expect.element(input).not.toBeInTheDocument();
  }
  // Comparing the whole list of calls proves both halves: one save for the new number, none for
  // the unchanged one.
  await expect.poll(() => saves.onPhoneSave.mock.calls.map(([phone]) => phone)).toEqual(["+441134960999"]);
});

test("an invalid phone number that is left by a click isn't saved, and waits for the next edit", async () => {
  const onPhoneSave = vi.fn();
  const customer = { id: "c", name: "Ada", phone_number: "+441134960321" };
  const screen = await renderScreen(<CustomerCard customer={customer} editable {...{ onPhoneSave }} />);
  const input = screen.getByPlaceholder("Enter phone number");
  await screen.getByText("+44 113 496 0321").click();
  await input.fill("0151 23456789");
  await userEvent.click(document.body);
  await expect.element(screen.getByText("“0151 23456789” wasn't saved. Include a country code")).toBeVisible();
  await screen.getByText("+44 113 496 0321").click();
  // The refused text comes back instead of the stored number, so it can be corrected.
  await expect.element(input).toHaveValue("0151 23456789");
  expect(onPhoneSave).not.toHaveBeenCalled();
});

test("a name that is too long is cut off, and leaves the VIP mark in sight", async () => {
  const customer = { id: "c", name: "Bartholomew Featherstonehaugh-Cholmondeley", relationship_level: "vip" as const };
  const screen = await renderScreen(
    <div style={{ width: 300 }}>
      <CustomerCard customer={customer} editable onNameSave={vi.fn()} />
    </div>,
  );
  // The name is too long for the 300 pixels of the box. Without the cut it would push the mark
  // past the card's right edge, which the comparison below detects.
  const card = screen.getByRole("region", { name: "Customer" }).element().getBoundingClientRect();
  expect(screen.getByText("VIP", { exact: true }).element().getBoundingClientRect().right).toBeLessThan(card.right);
});
