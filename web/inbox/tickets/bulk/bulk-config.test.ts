/*
 * Checks that a mixed selection is offered only the quick actions that suit all its silos: trash
 * with inbox leaves "Move to Spam", and spam with inbox leaves none.
 */
import { expect, test } from "vitest";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { getTicketBulkConfig } from "./bulk-config";

const { Tickets, Archive, Spam, Trash } = TicketSilo;

test.each([
  [
    [Trash, Trash],
    ["Restore", "Move to Spam", "Delete forever"],
  ],
  [[Trash, Tickets], ["Move to Spam"]],
  [
    [Tickets, Archive],
    ["Move to Spam", "Move to Trash"],
  ],
  [[Spam, Tickets], []],
])("tickets of %j offer %j", (silos, labels) => {
  expect(getTicketBulkConfig(silos).quickActions.map(({ label }) => label)).toEqual(labels);
});
