/*
 * Builds a list of questions from the migration deadline and the user's permissions, and shows
 * them as accordions of which one is open at a time. The question about the legacy product leads
 * the list, but only when there is an answer to it. A question's text is also its identity, as the
 * React key and as the state of what is open, so no two may be worded the same.
 */
import { type ReactNode, useState } from "react";
import { Accordion } from "@/design-system/accordion/Accordion";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { getDesktopAppPage, getMobileStoreLink } from "@/services/desktop-app/download-links";
import { getMobilePlatform } from "@/services/desktop-app/platforms";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import styles from "./MigrationFaqModal.module.css";
import { useMigrationDeadline } from "./use-migration-deadline";

interface Question {
  question: string;
  answer: ReactNode;
}

/**
 * An open-ended window wins over any end date, a date gives an answer that names the day, and
 * neither gives undefined, which drops the question from the list.
 */
function useLegacyProductAnswer(): string | undefined {
  const { isOpenEnded, end } = useMigrationDeadline();
  if (isOpenEnded) {
    return "Yes, you can continue using Quintaro for now. You can also explore Ruxo and get familiar with your new workspace.";
  }
  if (!end) return undefined;
  const day = formatDate(end.getTime(), DateFormat.DateOnlyMedium);
  return `Yes, until ${day}. After that, you'll work in Ruxo only, so it's a good time to explore it today.`;
}

/**
 * The caller reads the permissions, so this stays a plain function that calls no hooks. Without
 * chats the link to the AI Agent settings is left out; without the right to manage channels the
 * link gives way to a hint at an admin.
 */
const getQuestions = (hasChats: boolean, managesChannels: boolean): Question[] => [
  {
    question: "Why am I in Ruxo now?",
    answer:
      "Ruxo is an upgrade of Quintaro, by the same company and team. Your chats, tickets, and teammates came along, and are now in one inbox.",
  },
  {
    question: "What can the AI Agent do?",
    answer: (
      <>
        It answers questions, helps customers buy, and captures leads, also while your team is offline.
        {hasChats && (
          <>
            {" "}
            See the <RouteLink to={getAiAgentPaths().section}>AI Agent settings</RouteLink>.
          </>
        )}
      </>
    ),
  },
  {
    question: "What about my channels?",
    answer: managesChannels ? (
      <>
        Go to <RouteLink to={SettingsPaths.CHANNELS}>Channels</RouteLink> to reconnect those that need it, and to add
        new ones.
      </>
    ) : (
      "An admin can reconnect those that need it, and add new ones."
    ),
  },
  {
    question: "Do I need a new desktop app?",
    answer: (
      <>
        Yes. <ExternalLink href={getDesktopAppPage()}>Download Ruxo Desktop</ExternalLink>
        <br />
        <ExternalLink href={getMobileStoreLink(getMobilePlatform(navigator.userAgent))}>
          Get the mobile app
        </ExternalLink>
      </>
    ),
  },
];

/** Answers what a migrated team asks first. One answer is always open. */
export function MigrationFaqModal({ onClose }: { onClose: () => void }) {
  // Suspends until the flag is known, so the first question isn't chosen before that.
  const legacyProductAnswer = useLegacyProductAnswer();
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const managesChannels = usePermission(Permission.ManageQuintaroApplications);
  // Five questions with an answer on the legacy product, otherwise four.
  const questions = [
    ...(legacyProductAnswer ? [{ question: "Can I still use Quintaro?", answer: legacyProductAnswer }] : []),
    ...getQuestions(hasChats, managesChannels),
  ];
  // Starts with the first question of the list. Opening another replaces it, which closes the
  // previous one; nothing here sets it back to undefined.
  const [openQuestion, setOpenQuestion] = useState(questions[0]?.question);
  return (
    <ModalPortal>
      <Modal title="Frequently asked questions" size="large" onClose={onClose}>
        <div className={styles.questions}>
          {questions.map(({ question, answer }) => (
            <Accordion
              key={question}
              label={question}
              isOpen={question === openQuestion}
              onOpen={() => setOpenQuestion(question)}
            >
              {answer}
            </Accordion>
          ))}
        </div>
      </Modal>
    </ModalPortal>
  );
}
