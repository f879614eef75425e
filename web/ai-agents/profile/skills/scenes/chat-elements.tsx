/*
 * Turns plain texts into the elements that `SkillScene` plays, each with its markup and the time
 * it holds the scene. An AI message is one element whose words fade in by CSS delay, while a
 * person's message is two: a transient typing indicator, then the full text. Longer texts hold
 * longer, by word count for the AI and by character count for people.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { getDefaultAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import type { SceneElement } from "./SkillScene";
import styles from "./SkillScene.module.css";

type Speaker = "ai" | "customer" | "teammate";

/**
 * Milliseconds between two words. Both the CSS delay and the duration of an AI message use it, so
 * the two stay in step.
 */
const WORD_TIME = 70;
const READING_TIME = 1200;
const TYPING_TIME = 900;

function SpeakerAvatar({ kind }: { kind: Speaker }) {
  // The customer's lines carry no avatar.
  if (kind === "customer") return null;
  const src = kind === "ai" ? getDefaultAiAgentAvatarUrl() : joinUrl("avatars/avatar-03.svg", getConfig().cdn.ruxoPath);
  return <Avatar type="image" src={src} alt="" size="3xs" />;
}

/** An AI agent's text appears word by word. */
const Words = ({ text }: { text: string }) =>
  text.split(" ").map((word, at) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the text never changes.
    <span key={at} className={styles.word} style={{ animationDelay: `${at * WORD_TIME}ms` }}>
      {word}{" "}
    </span>
  ));

const Line = ({ kind, children }: { kind: Speaker; children: React.ReactNode }) => (
  <div className={classNames(styles.line, kind === "customer" && styles["line--customer"])}>
    <SpeakerAvatar kind={kind} />
    <Text as="div" size="xs" className={classNames(styles.bubble, kind === "customer" && styles["bubble--customer"])}>
      {children}
    </Text>
  </div>
);

/**
 * Eleven words last 11 × 70 + 1200 = 1970 ms. The last word starts at 10 × 70 = 700 ms, which
 * leaves time to read before the next element follows.
 */
export const aiMessage = (text: string): SceneElement => ({
  content: (
    <Line kind="ai">
      <Words text={text} />
    </Line>
  ),
  duration: text.split(" ").length * WORD_TIME + READING_TIME,
});

/** A person types first, and the message takes the indicator's place. */
export const typedMessage = (kind: "customer" | "teammate", text: string): SceneElement[] => [
  {
    content: (
      <Line kind={kind}>
        <span className={styles.typing}>
          <i />
          <i />
          <i />
        </span>
      </Line>
    ),
    duration: TYPING_TIME,
    isTransient: true,
  },
  { content: <Line kind={kind}>{text}</Line>, duration: READING_TIME + text.length * 15 },
];
