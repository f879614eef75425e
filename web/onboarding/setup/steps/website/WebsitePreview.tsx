/*
 * Chooses the picture beside the website step: a themed image of the feed where messages will
 * arrive, or else a sample chat.
 */
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { useIsLegacyChatFlow } from "../../flow/use-is-legacy-chat-flow";
import { useSetupAnswers } from "../../flow/use-setup-answers";
import { SampleChatPreview } from "../../preview/SampleChatPreview";
import { SetupPreview } from "../../preview/SetupPreview";
import { getFeedPreview } from "./feed-preview";
import type { HandoffSkill } from "./handoff-skill";

export function WebsitePreview({ skill }: { skill?: HandoffSkill }) {
  const answers = useSetupAnswers();
  const theme = useEffectiveTheme();
  // A feed wins over the skill's conversation. The legacy chat flow gets none, whatever the
  // channels are.
  const feed = useIsLegacyChatFlow() ? undefined : getFeedPreview(answers);
  if (feed) return <SetupPreview type="asset" src={feed.asset[theme]} pillText={feed.pillText} />;
  // The skill decides first, then the owner's intent, then "sales".
  return <SampleChatPreview conversation={skill?.conversation ?? answers.intent ?? "sales"} />;
}
