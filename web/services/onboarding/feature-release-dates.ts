/** Release dates, used to point out new features to users who signed up earlier. */
export const FeatureReleaseDates = {
  /** Earlier bot messages have no sources or reasoning. */
  AiAgentReplies: "2025-01-01",
  /** Accounts created from this day on go through one more step of the set-up. */
  SetupStep: "2025-10-08",
  QualificationDetails: "2026-06-18",
  CustomerFields: "2026-07-21",
  VipCustomers: "2026-09-01",
  CustomForms: "2026-09-25",
  TicketSkills: "2026-10-23",
  Help: "2026-11-30",
  MergeTickets: "2026-12-01",
} as const;
