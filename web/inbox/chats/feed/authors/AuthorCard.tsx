/*
 * Picks and renders the hover card for a message's author. Fixed IDs select the Copilot and sample
 * cards, and other authors go to a bot or teammate card that looks up the full record. While a
 * lookup has no result, the card falls back to the name and avatar that the chat already holds.
 * The Copilot card also leads into the Copilot panel, closing itself first.
 */
import { useOpenCopilot } from "@/customer-details/copilot/copilot-tab";
import { Avatar } from "@/design-system/avatar/Avatar";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Book } from "@/icons/lib/Book";
import {
  ProfileCard,
  ProfileCardButton,
  ProfileCardFooter,
  ProfileCardHeader,
  ProfileCardRow,
  ProfileCardRowLink,
} from "@/people/profile-card/ProfileCardKit";
import { TeammateFeedCard } from "@/people/profile-card/TeammateFeedCard";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useAiAgentOfBot } from "@/services/ai-agents/agents/use-ai-agent-of-bot";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { COPILOT_USER_ID } from "@/services/copilot/copilot-event-factories";
import { findInternalAgent, InternalAgentTemplate } from "@/services/copilot/internal-agents";
import { useInboxMobile } from "../../../narrow/inbox-mobile-context";
import type { Author } from "../messages/use-authors";
import { AiAgentCard, SampleAiAgentCard } from "./AiAgentCard";

/** The author of the AI agent's messages in the sample chat. */
const SAMPLE_AI_AGENT_ID = "sample-ai-agent";

interface AuthorCardProps {
  author: Author;
}

/**
 * Extends the plain props for the Copilot card, whose button has to close the card that it sits
 * in.
 */
interface ClosableCardProps extends AuthorCardProps {
  onClose: () => void;
}

/** The hover card of an author on the team's side. */
export function AuthorCard({ author, onClose }: ClosableCardProps) {
  // The two fixed IDs are tested before the AI agent flag. Otherwise these authors would fall
  // through to a record lookup and miss their own cards.
  if (author.id === COPILOT_USER_ID) return <CopilotFeedCard author={author} onClose={onClose} />;
  if (author.id === SAMPLE_AI_AGENT_ID) return <SampleAiAgentCard name={author.name} avatar={author.avatar} />;
  // Separate components let each branch call its own hook, so an author triggers the one lookup
  // that fits.
  return author.isAiAgent ? <BotCard author={author} /> : <TeammateCard author={author} />;
}

/**
 * The author ID of a bot's message is the bot's ID and not the agent's, so the agent has to be
 * found through it.
 */
function BotCard({ author }: AuthorCardProps) {
  const agent = useAiAgentOfBot(author.id);
  return agent ? <AiAgentCard agent={agent} /> : <NameCard author={author} />;
}

function TeammateCard({ author }: AuthorCardProps) {
  // The data is undefined until the query succeeds, so the name card shows first and gives way to
  // the full card.
  const { data: agent } = agentQuery.useQuery(author.id);
  return agent ? <TeammateFeedCard agent={agent} /> : <NameCard author={author} />;
}

/**
 * Shared by the name card and the Copilot card. The name serves as the picture's alternative text
 * and as its fallback when there is no avatar.
 */
function AuthorHeader({ author: { name, avatar } }: AuthorCardProps) {
  return (
    <ProfileCardHeader
      avatar={<Avatar size="lg" type={avatar ? "image" : "text"} src={avatar} alt={name} text={name} />}
      name={name}
    />
  );
}

/** All that the chat knows of an author whose record is loading or has been deleted. */
function NameCard({ author }: AuthorCardProps) {
  return (
    <ProfileCard>
      <AuthorHeader author={author} />
    </ProfileCard>
  );
}

/**
 * The knowledge row has three outcomes: a skeleton while the query is pending, "(N/A)" if no
 * Copilot agent is found, and otherwise the number of sources, where a missing list counts as 0.
 */
function CopilotFeedCard({ author, onClose }: ClosableCardProps) {
  const { data: agents, isPending } = internalAgentsQuery.useQuery();
  const copilot = findInternalAgent(agents, InternalAgentTemplate.Copilot);
  const openCopilot = useOpenCopilot();
  const { isMobile, goToDetails } = useInboxMobile();
  // Closes the hover card before opening Copilot, so that it doesn't stay above the panel. On
  // mobile the details are a view of their own, so opening the panel also needs a move there.
  function askCopilot(): void {
    onClose();
    openCopilot("button");
    if (isMobile) goToDetails();
  }
  return (
    <ProfileCard>
      <AuthorHeader author={author} />
      <ProfileCardRow
        icon={Book}
        action={<ProfileCardRowLink label="View knowledge sources" to={getAiAgentPaths().copilotKnowledge} />}
      >
        Knowledge sources{" "}
        {isPending ? <SkeletonText animated width={24} /> : `(${copilot ? (copilot.sources?.length ?? 0) : "N/A"})`}
      </ProfileCardRow>
      <ProfileCardFooter>
        <ProfileCardButton onClick={askCopilot}>Ask Copilot</ProfileCardButton>
      </ProfileCardFooter>
    </ProfileCard>
  );
}
