/*
 * Frames a run of bubbles with the name and avatar of whoever wrote it, and lets both open a card
 * about that person. The author's kind decides the side of the feed, with customers on the left
 * and all others on the right, and then which card opens. An author who isn't in the chat gets no
 * avatar, but the name still opens the card.
 */
import type { ReactNode } from "react";
import { MessageBubbleGroup } from "@/conversation/MessageBubbleGroup";
import { ChatsCustomerProfileCard } from "@/customer-details/hover-card/ChatsCustomerProfileCard";
import { Avatar } from "@/design-system/avatar/Avatar";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ProfilePopoverCard } from "@/people/profile-card/ProfilePopoverCard";
import { type Author, toAuthorAvatar } from "../messages/use-authors";

const AuthorCard = lazyWithRetry(async () => (await import("./AuthorCard")).AuthorCard);

/**
 * `aria-hidden` keeps the picture from assistive technology, so whoever renders it has to give the
 * author's name in another way.
 */
export const AuthorAvatar = ({ author }: { author: Author }) => (
  <Avatar size="sm" aria-hidden {...toAuthorAvatar(author)} />
);

interface AuthorGroupProps {
  author: Author;
  isProvisional?: boolean;
  children: ReactNode;
}

/** Bubbles under their author's name and avatar, which both open the author's card. */
export function AuthorGroup({ author, isProvisional, children }: AuthorGroupProps) {
  return (
    <MessageBubbleGroup
      isProvisional={isProvisional}
      align={author.kind === "customer" ? "left" : "right"}
      name={author.isCurrentAgent ? "You" : author.name}
      renderName={(name) => (
        <AuthorHoverCard author={author} isInline>
          {name}
        </AuthorHoverCard>
      )}
      avatarNode={
        author.isInChat && (
          <AuthorHoverCard author={author}>
            <AuthorAvatar author={author} />
          </AuthorHoverCard>
        )
      }
    >
      {children}
    </MessageBubbleGroup>
  );
}

function AuthorHoverCard({ author, isInline, children }: { author: Author; isInline?: boolean; children: ReactNode }) {
  const { id, name, email, avatar, kind, isAiAgent } = author;
  if (kind === "customer") {
    return (
      <ChatsCustomerProfileCard customer={{ id, name, email, avatar }} isTriggerInline={isInline}>
        {children}
      </ChatsCustomerProfileCard>
    );
  }
  // Other applications' bots have no profile.
  if (kind === "bot" && !isAiAgent) return children;
  // Reached by human agents and by AI agents, also those whose kind is "bot". The trigger needs
  // its own label because an avatar inside it is hidden from assistive technology.
  return (
    <ProfilePopoverCard
      trigger={children}
      triggerLabel={`Profile of ${name}`}
      placement="top-end"
      isTriggerInline={isInline}
      resetKey={id}
    >
      {(close) => (
        <ContentBoundary>
          <AuthorCard author={author} onClose={close} />
        </ContentBoundary>
      )}
    </ProfilePopoverCard>
  );
}
