/*
 * Follows orders from the customer's cart into the chat feed, the details column and the drawer,
 * where a note is kept. The sandbox acts as the customer while the page stays open, so carts and
 * orders have to appear without a reload. Later steps in the first test rely on all three orders
 * and on which was placed last.
 */
import { expect, test } from "./support/test";

test("an order placed during a chat shows by itself, and its note stays with it", async ({
  agentPage: page,
  sandbox,
}) => {
  const { chat_id, thread_id, customer_id } = await sandbox.startChat({ name: "Ada Lind", text: "Is it in stock?" });
  await page.goto(`inbox/chats/my/${chat_id}/${thread_id}`);
  const feed = page.getByRole("main");
  const details = page.getByRole("complementary", { name: "Details" });
  const cart = details.getByRole("region", { name: "Cart" });
  const drawer = page.getByRole("region", { name: "Details drawer" });
  await expect(details).toContainText("No orders");

  // The quantity is fixed at 2, so a price of 19 gives the $38.00 expected in the cart.
  const pothos = (price: number) => [{ title: "Pothos", price, quantity: 2 }];
  await sandbox.fillCart(customer_id, pothos(19));
  await expect(feed.getByText("Added Pothos to cart.")).toBeVisible();
  await expect(cart).toContainText("$38.00");

  const placeOrder = async (currency: string, price: number, total: string) => {
    const { order_number } = await sandbox.placeOrder(customer_id, { currency, line_items: pothos(price) });
    const name = `Order ${order_number}`;
    const card = details.getByRole("article", { name });
    await expect(card).toContainText(total);
    // The newest order's card shows its items without being opened.
    await expect(card).toContainText("2 x ");
    // The total stands beside the button rather than in it, so the check climbs two elements up.
    await expect(feed.getByRole("button", { name: `${name} placed` }).locator("../..")).toContainText(total);
    return { name, number: order_number, card };
  };
  const dollars = await placeOrder("USD", 19.99, "$39.98");
  await expect(cart).toContainText("Order placed");
  // The currencies differ in their decimals: twice 2850 yen is ¥5,700 with none, and twice 5.126
  // dinars is 10.252 with three.
  const yen = await placeOrder("JPY", 2850, "¥5,700");
  const dinars = await placeOrder("KWD", 5.126, "KWD 10.252");

  await feed.getByRole("button", { name: `${yen.name} placed` }).click();
  await expect(yen.card).toContainText("2 x ¥2,850");
  // The dinar order was open as the newest one; choosing another closes it.
  await expect(dinars.card).not.toContainText("2 x ");

  // The oldest order has left the recent ones, so it opens in the drawer.
  await feed.getByRole("button", { name: `${dollars.name} placed` }).click();
  await drawer.getByText("Add note").click();
  await sandbox.setFaults({ fail: [{ match: "UpdateOrderNote", status: 400, times: 1 }] });
  await page.keyboard.type("Ring twice");
  await page.keyboard.press("Enter");
  await expect(page.getByText("Sorry, we couldn't process the request.")).toBeVisible();
  // The text must outlast the failed save: it is opened and sent again without typing it anew.
  await drawer.getByText("Ring twice").click();
  await page.keyboard.press("Enter");
  await expect(page.getByText("Note has been updated.")).toBeVisible();

  await page.reload();
  await expect(drawer).toContainText("Ring twice");
  await drawer.getByRole("button", { name: "Close drawer" }).click();
  // The address remembers the drawer, which is why it survived the reload; closing it must clear
  // that part.
  await expect(page).not.toHaveURL(/sidebar/);
  await details.getByRole("button", { name: /3 orders/ }).click();
  await drawer.getByRole("button", { name: dollars.number }).click();
  await expect(drawer).toContainText("Ring twice");
  await drawer.getByRole("button", { name: "Back" }).click();
  await drawer.getByRole("button", { name: yen.number }).click();
  // The other order still offers an empty note, so the text belongs to one order and not to the
  // customer.
  await expect(drawer).toContainText("Add note");

  await sandbox.startChat({ name: "Bo Rask", text: "Hello" });
  await page.getByRole("button", { name: "Open the chat with Bo Rask" }).click();
  await expect(details).toContainText("Bo Rask");
  // The drawer was open on Ada's order, and must not stay open beside another customer's chat.
  await expect(drawer).toBeHidden();
  await expect(page).not.toHaveURL(/sidebar/);
  await expect(cart).toBeHidden();
});

test("an order that the store can't return is shown as it was stored", async ({ agentPage: page, sandbox }) => {
  const { chat_id, thread_id, customer_id } = await sandbox.startChat({ name: "Ada Lind", text: "Hello" });
  const { order_number } = await sandbox.placeOrder(customer_id);
  // The failure has no limit, so a repeated request can't fetch the details after all. The card
  // has to make do with the stored item and price, and shows no payment state.
  await sandbox.setFaults({ fail: [{ match: "GetOrderDetails", status: 500 }] });
  await page.goto(`inbox/chats/my/${chat_id}/${thread_id}`);
  await expect(page.getByText(`Order ${order_number} placed. Total: $19.00`)).toBeVisible();
  await page.getByRole("button", { name: "View order" }).click();
  const card = page.getByRole("article", { name: `Order ${order_number}` });
  await expect(card).toContainText("1 x $19.00");
  await expect(card).not.toContainText("Paid");
});
