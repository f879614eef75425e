/*
 * Checks the pure helpers of the invitation module, which need no server: which addresses to skip,
 * how a failure reads and which name an address yields.
 */
import { expect, test } from "vitest";
import { sampleAccount } from "@/testing/sample-account";
import { deriveName, getInvitationFailureMessage, getSkipList } from "./invitations";

test("skips an address only for the selected products that it already has", () => {
  const accounts = [sampleAccount("Ann", { Quintaro: "normal" })];
  expect(getSkipList("ann@shop.example", ["Quintaro"], accounts).shouldSkipAllInvitations).toBe(true);
  // Ann has only Quintaro, so her address is listed there and Fernholt gets no key. One product
  // still open to her is enough to keep the whole invitation from being skipped.
  expect(getSkipList("ANN@shop.example", ["Quintaro", "Fernholt"], accounts)).toEqual({
    skipInvitations: { Quintaro: ["ann@shop.example"] },
    shouldSkipAllInvitations: false,
  });
  expect(getSkipList("ann@shop.example", ["Fernholt"], accounts).skipInvitations).toEqual({});
  // With no addresses there is nobody to skip, so an empty field must not read as everyone being
  // invited.
  expect(getSkipList("", ["Quintaro"], accounts).shouldSkipAllInvitations).toBe(false);
});

test("words a failure for one address and for several", () => {
  expect(getInvitationFailureMessage("org-conflict", { demonstrative: true, count: 2 })).toBe(
    "We couldn't send these invitations because the email addresses are connected to another organization.",
  );
  expect(getInvitationFailureMessage("technical", { demonstrative: false, count: 1 })).toBe(
    "We couldn't send your invitation due to an unexpected technical error.",
  );
});

test("derives a name from an e-mail address", () => {
  expect(deriveName("anna.k+shop@example.com")).toBe("Anna K");
});
