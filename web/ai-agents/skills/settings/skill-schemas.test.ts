/*
 * Runs each settings schema on sample values and compares the first message it reports, with
 * undefined for values that pass.
 */
import { expect, test } from "vitest";
import {
  ticketManagementSettingsSchema,
  transferToHumanSettingsSchema,
  welcomeMessageSettingsSchema,
} from "./skill-schemas";

/**
 * Each of these three is refused as it stands, so a case shows which single change makes it valid
 * or alters the message.
 */
const ticket = { enabled: true, createNewTickets: false, updateExistingTickets: false, addPrefix: true, prefix: "" };
const welcome = { enabled: true, aiGenerated: false, customMessage: "" };
const transfer = { enabled: true, automatic: false, specificTeam: true, team: "", createTicket: false };

// The edges matter here: a prefix isn't trimmed, so " " passes, whereas a welcome message of 255
// characters between two spaces passes because it is trimmed from 257 first.
test.each([
  [ticketManagementSettingsSchema, { ...ticket, prefix: " " }, undefined],
  [ticketManagementSettingsSchema, ticket, "Prefix must have at least 1 character when enabled"],
  [ticketManagementSettingsSchema, { ...ticket, prefix: "x".repeat(256) }, "Prefix must be 255 characters or fewer"],
  [ticketManagementSettingsSchema, { ...ticket, addPrefix: false }, undefined],
  [welcomeMessageSettingsSchema, { ...welcome, customMessage: "  " }, "Welcome message is required"],
  [welcomeMessageSettingsSchema, { ...welcome, customMessage: ` ${"x".repeat(255)} ` }, undefined],
  [
    welcomeMessageSettingsSchema,
    { ...welcome, customMessage: "x".repeat(256) },
    "Welcome message must be less than 255 characters",
  ],
  [welcomeMessageSettingsSchema, { ...welcome, aiGenerated: true }, undefined],
  [transferToHumanSettingsSchema, transfer, "Choose a team"],
  [transferToHumanSettingsSchema, { ...transfer, team: "0" }, undefined],
])("skill settings %#", (schema, values, message) => {
  expect(schema.safeParse(values).error?.issues[0]?.message).toBe(message);
});
