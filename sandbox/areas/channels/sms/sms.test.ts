/*
 * Runs the SMS endpoints through a started sandbox, from purchase and registration to routing and
 * automatic replies. Each test starts its own sandbox, so changes don't carry over, and uses the
 * control calls to play the carrier or the customer.
 */
import { expect, test } from "vitest";
import type { SmsPhoneNumber } from "@/services/sms/sms.types";
import { startSandbox } from "../../../testing/start-sandbox";
import { SmsNumber } from "./sample";

async function start() {
  const { call, signIn, control } = await startSandbox();
  const token = await signIn();
  const send = (method: string, path: string, body?: unknown) => call(`/services/sms/${path}`, body, { method, token });
  const listNumbers = async (): Promise<SmsPhoneNumber[]> => (await send("GET", "phone-numbers")).body.phone_numbers;
  // Fetches the list anew on each call, so it shows the status after the latest request. An
  // unknown id gives `undefined`.
  const getStatus = async (id: string) => (await listNumbers()).find((number) => number.phone_number_id === id)?.status;
  return { control, send, getStatus, setCarrier: (carrier: object) => control.call("POST", "sms/carrier", carrier) };
}

/**
 * Holds just the required entries and leaves out the area code. The name is a parameter because
 * the carrier's decision can depend on it.
 */
const purchaseFor = (name: string) => ({
  countryCode: "CA",
  numberType: "TEN_DIGIT_LONG_CODE",
  requirements: [
    { key: "business_name", value: name },
    { key: "contact_email", value: "ada@example.com" },
  ],
});

test("one purchase waits at a time, and its number is active once it has keyword replies", async () => {
  const { send, getStatus, setCarrier } = await start();
  // No decision or delay has been set yet, so this purchase is still pending when the second one
  // arrives.
  const { id } = (await send("POST", "resources", purchaseFor("Ada"))).body;
  expect((await send("POST", "resources", purchaseFor("Ada"))).body.data).toEqual({
    code: "PhoneNumberPurchaseInProgress",
  });

  await setCarrier({ decision: "approve" });
  // Read by id, because a settled purchase is no longer in the list of pending ones.
  const { phone_number_id } = (await send("GET", `resources/${id}`)).body;
  expect(await getStatus(phone_number_id)).toBe("empty-keyword-replies");
  await send("PUT", `phone-numbers/${phone_number_id}/keywords`, { replies: [{ keyword: "STOP", message: "Bye" }] });
  expect(await getStatus(phone_number_id)).toBe("active");
});

test("the carrier rejects what asks for it by name", async () => {
  const { send, getStatus, setCarrier } = await start();
  await setCarrier({ delay_ms: 0 });
  // With no delay, the decision is already in the answer to the purchase itself.
  expect((await send("POST", "resources", purchaseFor("Reject me"))).body.status).toBe("rejected");

  // The first sample brand is the one for ten-digit numbers. The toll-free one would be refused
  // for this campaign.
  const [brand] = (await send("GET", "brands")).body.brands;
  const program = {
    type: "TEN_DIGIT_LONG_CODE",
    name: "Reject me",
    brandId: brand.id,
    numberKeys: [SmsNumber.Unregistered],
  };
  // The inner request creates the campaign and yields the id for the outer one. The number has no
  // campaign yet, so there is no conflict.
  await send("POST", `campaigns/${(await send("POST", "campaigns", program)).body.id}/register`);
  expect(await getStatus(SmsNumber.Unregistered)).toBe("campaign-rejection");
});

test("a cancelled number leaves its routing rule", async () => {
  const { send } = await start();
  await send("DELETE", `phone-numbers/${SmsNumber.Orders}`);
  // The rule still has another number, so it stays in the list instead of being deleted.
  expect((await send("GET", "routing-rules")).body.routing_rules[0].phone_number_ids).toEqual([
    SmsNumber.WithoutReplies,
  ]);
});

test("a message that is only a keyword gets the number's reply", async () => {
  const { control, send } = await start();
  await send("PUT", `phone-numbers/${SmsNumber.Support}/keywords`, { replies: [{ keyword: "STOP", message: "Bye" }] });
  // This text contains the keyword among other words and must get no reply. The next one differs
  // from it only in case and outer spaces and does get one, which makes three messages in all.
  const { chat_id } = await control.writeIn("sms", { text: "Stop the delivery" });
  await control.call("POST", `chats/${chat_id}/messages`, { text: " stop " });
  expect(await control.call("GET", `chats/${chat_id}`)).toMatchObject({
    messages: [{ from: "customer" }, { from: "customer" }, { from: "agent", text: "Bye" }],
  });
});
