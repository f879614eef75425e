/*
 * Checks with one table of paths how the active segment is chosen, using the real predefined
 * segments and two made-up contact ones.
 */
import { expect, test } from "vitest";
import { Contact } from "@/icons/lib/Contact";
import type { ContactSegment } from "./customer-segment";
import { findActiveSegment } from "./find-active-segment";
import { getCampaignSegments, REAL_TIME_SEGMENTS } from "./predefined-segments";

const contacts = ["all", "leads"].map((id): ContactSegment => ({ type: "contact", id, label: id, icon: Contact }));

// An id after the segment and a query string are ignored, but "leadsx" must not match "leads". An
// unknown id falls back within its own section, where campaigns give "custom" or "all" depending
// on the flag, and a path without a section gives all real-time customers.
test.each([
  ["/app/customers/contacts/leads/42", false, "contact leads"],
  ["/customers/contacts/leadsx", false, "contact all"],
  ["/customers/real-time/queued?page=2", false, "real-time queued"],
  ["/customers/campaigns/foo", true, "campaign custom"],
  ["/customers/campaigns/foo", false, "campaign all"],
  ["/customers", false, "real-time all"],
])("%s (smart campaigns: %s) selects %s", (path, hasSmart, expected) => {
  const { type, id } = findActiveSegment([...REAL_TIME_SEGMENTS, ...contacts, ...getCampaignSegments(hasSmart)], path);
  expect(`${type} ${id}`).toBe(expected);
});
