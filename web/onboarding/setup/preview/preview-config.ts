import { getDefaultAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import type { WidgetProps } from "@/widget/preview/preview.types";

/** What the wizard's widget preview looks like. */
export interface WidgetPreviewConfig extends Pick<WidgetProps, "agentName" | "agentAvatar"> {
  themeVariant: "light" | "dark";
  /** As #rrggbb. */
  primaryColor: string;
}

/** The color of a widget for which none was chosen. */
export const DEFAULT_PRIMARY_COLOR: Record<WidgetPreviewConfig["themeVariant"], string> = {
  light: "#0066FF",
  dark: "#3385FF",
};

const AGENT_NAMES: Record<OnboardingIntent, string> = {
  sales: "Sales Assistant",
  support: "Support Assistant",
  leads: "Lead Assistant",
};

/** Who replies in the preview, by what the owner wants to reach first. */
export const getIntentPreset = (intent: OnboardingIntent): Partial<WidgetPreviewConfig> => ({
  agentName: AGENT_NAMES[intent],
  agentAvatar: getDefaultAiAgentAvatarUrl(),
});
