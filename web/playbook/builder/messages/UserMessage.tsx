/*
 * Shows what the user said in a bubble, after turning the prompt into its readable form, with the
 * user's own avatar beside it. The avatar's column is rendered even when the avatar is not.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { accountQuery } from "@/services/accounts/accounts.get";
import { useReadablePrompt } from "../../composer/use-readable-prompt";
import styles from "./messages.module.css";

function OwnAvatar() {
  const { data: account } = accountQuery.useQuery();
  // Undefined until the account has loaded, and also without a picture; the avatar then uses the
  // account's name.
  const src = account?.properties.avatar_url;
  return <Avatar type={src ? "image" : "text"} src={src} text={account?.name} size="sm" alt="You" />;
}

interface UserMessageProps {
  showAvatar: boolean;
  children: string;
}

export function UserMessage({ showAvatar, children }: UserMessageProps) {
  return (
    <div className={styles.user}>
      <div className={styles.user__bubble}>{useReadablePrompt(children)}</div>
      <span className={styles.user__avatar}>{showAvatar && <OwnAvatar />}</span>
    </div>
  );
}
