import type { ComponentProps, ReactNode } from "react";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { ChannelIllustration } from "./ChannelIllustration";
import styles from "./ChannelPromo.module.css";

/** An empty state in the middle of whatever room its page or column has left. */
export function ChannelEmptyState(props: Omit<ComponentProps<typeof EmptyState>, "centered">) {
  return (
    <div className={styles.room}>
      <EmptyState {...props} />
    </div>
  );
}

interface ChannelPromoProps {
  channel: ChatChannel;
  title: string;
  /** A line break in a string is kept. */
  description: ReactNode;
  actions: ReactNode;
}

/** Invites the user to set up a channel, in the settings and in the inbox. */
export function ChannelPromo({ channel, ...texts }: ChannelPromoProps) {
  return <ChannelEmptyState variant="setup" illustration={<ChannelIllustration channel={channel} />} {...texts} />;
}
