/*
 * Shows a question, how often it was asked and, if there are any, the wordings that customers
 * used. A wording links to its chat when the chat is known and is plain text otherwise.
 */
import { Link } from "react-router";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import styles from "./QuestionPanel.module.css";

interface QuestionDetailsCardProps {
  item: KnowledgeGapQuestion;
  /** Above the customers' wordings. */
  labelCopy: string;
  /**
   * "subtle" adds a modifier class; the default adds none.
   */
  tone?: "default" | "subtle";
}

export function QuestionDetailsCard({ item, labelCopy, tone = "default" }: QuestionDetailsCardProps) {
  // Without sub-questions the label goes too, so no heading stands above an empty list. A link
  // needs both `chat_id` and `thread_id`; if either is missing, the wording is still shown. The
  // list key joins chat, thread and wording, because the same sentence can come from two chats and
  // one thread can hold several wordings.
  return (
    <section className={classNames(styles.card, tone === "subtle" && styles["card--subtle"])}>
      <Text as="div">{item.main_question}</Text>
      <Text as="div" size="sm" className={styles.frequency}>
        Asked{" "}
        <Text bold size="sm">
          {countOf(item.frequency, "time")}
        </Text>
      </Text>
      {item.sub_questions.length > 0 && (
        <>
          <Text as="div" bold size="sm">
            {labelCopy}
          </Text>
          <ul className={styles.wordings}>
            {item.sub_questions.map(({ question, chat_id, thread_id }) => (
              <li key={`${chat_id} ${thread_id} ${question}`}>
                {chat_id && thread_id ? (
                  <Link to={getChatPath("all", chat_id, thread_id)} className={styles.wording}>
                    <Text size="sm">{question}</Text>
                    <Icon source={ChevronRight} size="small" />
                  </Link>
                ) : (
                  <Text size="sm" className={styles.wording}>
                    {question}
                  </Text>
                )}
              </li>
            ))}
          </ul>
        </>
      )}
    </section>
  );
}
