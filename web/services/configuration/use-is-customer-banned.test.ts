/*
 * Checks that a ban is found by customer id or by IP address, and that it spares other people.
 */
import { expect, test } from "vitest";
import { findCustomerBan } from "./use-is-customer-banned";

const ban = { ip: "", created_at: "", expires_at: new Date(Date.now() + 60_000).toISOString(), agent_id: "nora" };

test.each([
  ["somebody else who has no address either", { id: "ben" }, false],
  ["the customer", { id: "ada" }, true],
  ["a visitor from the address", { id: "ben", visit: { ip: "203.0.113.7" } }, true],
])("a ban holds for %s: %o is %s", (_, customer, isBanned) => {
  // One ban names a customer and the other holds only an address, so each positive case can match
  // just one of them.
  const bans = [
    { ...ban, customer_id: "ada" },
    { ...ban, ip: "203.0.113.7" },
  ];
  expect(findCustomerBan(bans, customer as Parameters<typeof findCustomerBan>[1]) !== undefined).toBe(isBanned);
});
