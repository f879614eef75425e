/** Paths of the application below its base. */
export const AppPaths = {
  signOut: "/auth/signout",
  inbox: { base: "/inbox" },
  chats: { chats: "/inbox/chats", archive: "/inbox/chats/archive", views: "/inbox/chats/views" },
  aiAgents: {
    base: "/inbox/ai-agents",
    active: "/inbox/ai-agents/active",
    solved: "/inbox/ai-agents/solved",
    sold: "/inbox/ai-agents/sold",
  },
  /** A path fragment, for checking whether a path belongs to the ticket inbox. */
  tickets: { tickets: "/tickets" },
  team: { base: "/team" },
  customers: {
    base: "/customers",
    contacts: "/customers/contacts",
    contactsLeads: "/customers/contacts/leads",
    traffic: "/customers/real-time",
    trafficAll: "/customers/real-time/all",
    trafficChatting: "/customers/real-time/chatting",
    campaigns: "/customers/campaigns",
    campaignsAll: "/customers/campaigns/all",
    campaignsSmart: "/customers/campaigns/smart",
    campaignsCustom: "/customers/campaigns/custom",
    campaignsAdd: "/customers/campaigns/add",
  },
  reports: {
    base: "/reports",
    chatTopics: "/reports/chat-topics",
    teammatePerformance: "/reports/teammate-performance",
    totalCases: "/reports/total-cases",
    leadsConversion: "/reports/customers/leads-conversion",
    allSales: "/reports/ecommerce/all-sales",
    engagement: { campaignConversion: "/reports/engagement/campaign-conversion" },
  },
  settings: { base: "/settings", customerFields: "/settings/customers/customer-fields" },
} as const;
