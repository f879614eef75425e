import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import { SetupPreview } from "./SetupPreview";
import { SAMPLE_CONVERSATIONS } from "./sample-conversations";

/** The website widget with a sample conversation, which goes on across the steps that show the same one. */
export const SampleChatPreview = ({ conversation }: { conversation: OnboardingIntent }) => (
  <SetupPreview type="widget" messages={SAMPLE_CONVERSATIONS[conversation]} messagesId={conversation} />
);
