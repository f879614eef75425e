/*
 * Lays out an error as a centred empty state whose last button leads to the inbox. When the caller
 * passes its own `action`, that button turns secondary, so the screen keeps one main choice.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { useForgetPage } from "@/routing/sections/use-track-section-navigation";

interface TicketErrorStateProps {
  title: string;
  description?: string;
  /** Shown before "Go to Inbox". */
  action?: ReactNode;
  onGoToInbox?: () => void;
  /** The page may be fine again later, so the inbox goes on opening there. */
  isTemporary?: boolean;
}

export function TicketErrorState({
  title,
  description,
  action,
  onGoToInbox,
  isTemporary = false,
}: TicketErrorStateProps) {
  const navigate = useNavigate();
  // Called on each render with the condition as its argument, because a hook can't be put behind
  // an `if`.
  useForgetPage(!isTemporary);
  function goToInbox(): void {
    // The callback follows the start of the navigation and doesn't wait for the inbox to be shown.
    void navigate("/inbox/");
    onGoToInbox?.();
  }
  return (
    <EmptyState
      centered
      icon={<Icon source={AlertCircle} />}
      title={title}
      description={description}
      actions={
        <>
          {action}
          <Button kind={action ? "secondary" : "primary"} onClick={goToInbox}>
            Go to Inbox
          </Button>
        </>
      }
    />
  );
}
