/*
 * Describes how chats reach an agent, in three tabs that each pair a drawn conversation with a
 * text and a button. Two of the buttons change the route, while the one for follow-ups opens a
 * skill's settings through useSkillSettings, whose dialog AiAgentWalkthrough renders. Only that
 * tab depends on the right to manage agents; the other two look the same to everybody. The section
 * keeps no state of its own and hands its tabs to WalkthroughSectionTabs as data.
 */
import { useNavigate, useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { Chats } from "@/icons/lib/Chats";
import { NightMode } from "@/icons/lib/NightMode";
import { Tickets } from "@/icons/lib/Tickets";
import { UserCheck } from "@/icons/lib/UserCheck";
import { getAiAgentProfilePath } from "@/services/ai-agents/agents/ai-agent-links";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { ADMIN_NOTE } from "../skills/skill-texts";
import { ConversationIllustration } from "./ConversationIllustration";
import { FooterNote, Showcase, ShowcaseBody } from "./Showcase";
import { useSkillSettings } from "./use-skill-settings";
import { Eyebrow, WalkthroughSection } from "./WalkthroughSection";
import { WalkthroughSectionTabs } from "./WalkthroughSectionTabs";
import { WalkthroughSectionId } from "./walkthrough-navigation";

/** Which chats an agent takes, and what happens to those that it can't finish. */
export function ChatHandlingSection() {
  // The route parameter may be undefined by its type, so the default keeps this a string for
  // getAiAgentProfilePath, the one place that uses it.
  const { agentId = "" } = useParams();
  // In the follow-ups tab this picks exactly one of two things: managers get the button and no
  // footer, others get the admin note and no button. The unused one is passed as false, which
  // Showcase skips as a footer and React doesn't render as an action.
  const canManage = useCanManageAiAgents();
  // Serves the buttons for routing rules and the profile. Both build their path without asking for
  // canManage, so access to those pages isn't decided here.
  const navigate = useNavigate();
  const { openModal } = useSkillSettings();
  // Messages alternate, starting with the customer, so the order of each pair decides who appears
  // to speak. As all three conversations have two messages, their bubbles and outcomes sit at the
  // same heights in each tab. The longest text, "A colleague will write to you today.", has 36
  // characters and gets a bubble of 36 * 5.5 + 22 = 220 units, within the 264 between the two
  // edges.
  return (
    <WalkthroughSection
      id={WalkthroughSectionId.ChatHandling}
      title="Decide which chats your AI Agent handles"
      description="You stay in control of who answers, and when a teammate takes over."
      eyebrow={<Eyebrow icon={Chats}>Chat handling</Eyebrow>}
    >
      <WalkthroughSectionTabs
        sectionId={WalkthroughSectionId.ChatHandling}
        layout="inline"
        tabs={[
          {
            id: "routing-rules",
            icon: ArrowsShuffle,
            label: "Routing rules",
            content: (
              <Showcase
                illustration={
                  <ConversationIllustration
                    tone="blue"
                    messages={["Do you have this pot in green?", "Yes, in two sizes."]}
                    outcome={{ icon: ArrowsShuffle, label: "Sent here by a rule" }}
                  />
                }
              >
                <ShowcaseBody
                  description="Send chats to your AI Agent or to a team, based on the pages visitors browse."
                  action={<Button onClick={() => navigate(chatRoutingPaths.base)}>View routing rules</Button>}
                />
              </Showcase>
            ),
          },
          {
            id: "follow-ups",
            icon: Tickets,
            label: "Follow-ups",
            content: (
              <Showcase
                illustration={
                  <ConversationIllustration
                    tone="purple"
                    messages={["My pot arrived broken.", "A colleague will write to you today."]}
                    outcome={{ icon: Tickets, label: "Ticket created" }}
                  />
                }
                footer={!canManage && <FooterNote>{ADMIN_NOTE}</FooterNote>}
              >
                <ShowcaseBody
                  description="When a conversation needs a teammate later, your AI Agent creates a ticket for it."
                  action={
                    canManage && (
                      <Button onClick={() => openModal(AiAgentSkillSlug.TicketManagement)}>Manage skill</Button>
                    )
                  }
                />
              </Showcase>
            ),
          },
          {
            id: "after-hours",
            icon: NightMode,
            label: "After hours",
            content: (
              <Showcase
                illustration={
                  <ConversationIllustration
                    tone="yellow"
                    messages={["Is anybody there at midnight?", "I am! How can I help?"]}
                    outcome={{ icon: UserCheck, label: "Answered after hours" }}
                  />
                }
              >
                <ShowcaseBody
                  description="Your AI Agent answers day and night, also when no teammate accepts chats. Choose its teams in the profile."
                  action={<Button onClick={() => navigate(getAiAgentProfilePath(agentId))}>Open profile</Button>}
                />
              </Showcase>
            ),
          },
        ]}
      />
    </WalkthroughSection>
  );
}
