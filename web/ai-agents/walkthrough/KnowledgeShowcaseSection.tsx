/*
 * Presents four kinds of knowledge source as tabs, each with a button that starts adding one.
 * useSourceKinds describes the kinds as data, including what the button does, and SourceShowcase
 * renders any of them. Websites and files open a modal through the knowledge hub's store and then
 * move to the hub, whereas articles and FAQ go to a page for a new entry and carry the way back in
 * the router state. The right to manage agents is checked where the button is shown, not in the
 * actions themselves.
 */
import { useNavigate, useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import type { Tone } from "@/design-system/illustration/Illustration";
import type { IconComponent } from "@/icons/icon-component";
import { Add } from "@/icons/lib/Add";
import { Attachment } from "@/icons/lib/Attachment";
import { Book } from "@/icons/lib/Book";
import { HelpCircle } from "@/icons/lib/HelpCircle";
import { TextBlock } from "@/icons/lib/TextBlock";
import { World } from "@/icons/lib/World";
import type { KnowledgeReferrerState } from "@/knowledge/navigation/use-knowledge-referrer";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeRootPath, withSourceTab } from "@/services/knowledge/knowledge-paths";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { FooterNote, Showcase, ShowcaseBody } from "./Showcase";
import { SourceIllustration } from "./SourceIllustration";
import { Eyebrow, WalkthroughSection } from "./WalkthroughSection";
import { WalkthroughSectionTabs } from "./WalkthroughSectionTabs";
import { getWalkthroughReturnPath, WalkthroughSectionId } from "./walkthrough-navigation";

interface SourceKind {
  /**
   * Also the id of the tab, as the section spreads the whole object into its tab.
   */
  id: string;
  icon: IconComponent;
  label: string;
  description: string;
  buttonLabel: string;
  /**
   * Spread into SourceIllustration, which takes the icon from the kind itself.
   */
  illustration: { title: string; tone: Tone };
  /** For those who may add sources. */
  note?: string;
  /**
   * Runs on click without arguments; whatever it needs is bound when the list is built.
   */
  add: () => void;
}

function useSourceKinds(agentId: string): SourceKind[] {
  const navigate = useNavigate();
  const openModal = useKnowledgeHubStore((store) => store.openModal);

  // Calling this only builds the click handler, so nothing opens while the list is being made. The
  // modal is set in the store rather than in this component's state, so the request doesn't depend
  // on this section staying mounted after the navigation.
  const openForm = (modal: "add-website" | "add-file", tab: KnowledgeSourceTab) => () => {
    openModal({ modal });
    void navigate(withSourceTab(getKnowledgeRootPath(agentId), tab));
    track().knowledgeHubAddSourceModalOpened();
  };
  // The same word is the tab to come back to and a part of the path: write("faq") leads to
  // "/faq/new" under the agent's knowledge root, with a return path to the "faq" tab here. It must
  // therefore equal the id of its entry in the list below.
  const write = (tabId: "articles" | "faq") => () => {
    const target = { sectionId: WalkthroughSectionId.Knowledge, tabId };
    const state: KnowledgeReferrerState = { returnTo: getWalkthroughReturnPath(agentId, target) };
    void navigate(`${getKnowledgeRootPath(agentId)}/${tabId}/new`, { state });
  };

  // The order here is the order of the tabs.
  return [
    {
      id: "websites",
      icon: World,
      label: "Websites",
      description: "Add your website so your AI Agent can use its content to answer customer questions.",
      buttonLabel: "Add website",
      illustration: { title: "Your website", tone: "blue" },
      note: "Most teams hit an 80% resolution rate with just a website.",
      add: openForm("add-website", KnowledgeSourceTab.WEBSITES),
    },
    {
      id: "files",
      icon: Attachment,
      label: "Files",
      description: "Add files to help your AI Agent answer questions your website doesn't cover.",
      buttonLabel: "Add file",
      illustration: { title: "Care guide.pdf", tone: "purple" },
      add: openForm("add-file", KnowledgeSourceTab.FILES),
    },
    {
      id: "articles",
      icon: TextBlock,
      label: "Articles",
      description: "Write or paste a short text, for example a rule or exception your site doesn't mention.",
      buttonLabel: "Add article",
      illustration: { title: "Holiday returns", tone: "green" },
      add: write("articles"),
    },
    {
      id: "faq",
      icon: HelpCircle,
      label: "FAQ",
      description: "Add questions and answers your AI Agent can use to respond to customers.",
      buttonLabel: "Add FAQ",
      illustration: { title: "Do you gift-wrap?", tone: "yellow" },
      add: write("faq"),
    },
  ];
}

function SourceShowcase({ kind }: { kind: SourceKind }) {
  const { icon, illustration, description, buttonLabel, note, add } = kind;
  const canManage = useCanManageAiAgents();
  // Managers see the kind's note, which only websites have; for the other three it is undefined
  // and the footer is dropped. Everybody else reads the admin text instead of the note.
  const footer = canManage ? note : "Only admins can manage AI Agent knowledge.";
  const button = (
    <Button kind="primary" icon={Add} onClick={add}>
      {buttonLabel}
    </Button>
  );
  // The action becomes false without the right to manage, and React renders nothing for it.
  return (
    <Showcase
      illustration={<SourceIllustration icon={icon} {...illustration} />}
      footer={footer && <FooterNote>{footer}</FooterNote>}
    >
      <ShowcaseBody description={description} action={canManage && button} />
    </Showcase>
  );
}

export function KnowledgeShowcaseSection() {
  const { agentId = "" } = useParams();
  // Built on each render with the current agentId, so the handlers follow the route's agent.
  const kinds = useSourceKinds(agentId);
  return (
    <WalkthroughSection
      id={WalkthroughSectionId.Knowledge}
      title="Decide what your AI Agent knows"
      description="It answers only from what you add. You choose the sources and can edit them at any time."
      eyebrow={<Eyebrow icon={Book}>Knowledge</Eyebrow>}
    >
      <WalkthroughSectionTabs
        sectionId={WalkthroughSectionId.Knowledge}
        layout="inline"
        tabs={kinds.map((kind) => ({ ...kind, content: <SourceShowcase kind={kind} /> }))}
      />
    </WalkthroughSection>
  );
}
