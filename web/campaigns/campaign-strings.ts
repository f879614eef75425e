/** Texts that several campaign screens share. */
export const CampaignStrings = {
  campaigns: {
    createToast: { success: "Campaign created.", error: "Failed to create campaign." },
    activateToast: { success: "Campaign started.", error: "Failed to start campaign." },
    deactivateToast: { success: "Campaign stopped.", error: "Failed to stop campaign." },
    republishToast: { success: "Campaign republished.", error: "Failed to republish campaign." },
    checkAgentStatusToast: { error: "Failed to check the AI Agent's status. Try again." },
    checkingAgentStatusLoader: "Checking the AI Agent's status…",
    requiresActiveAgentPill: {
      label: "Requires an active AI Agent",
      tooltip: "An AI Agent sends this campaign. Visitors won't see it until the team has an AI Agent turned on.",
    },
    smartHeader: {
      title: "Smart campaigns",
      tooltip: "Your AI Agent starts these conversations when a visitor's behavior shows that help would count.",
    },
    smartTabs: { ariaLabel: "Campaign goal", sales: "Sales", leads: "Leads", other: "Other" },
    multipleCampaignsSetting: { triggerAriaLabel: "Campaign settings" },
  },
} as const;
