/*
 * Opens the writing guide in a portal and passes its examples on to the composer. Text and chip
 * requests are inserted at once while the drawer stays open. A slash request is stored, the drawer
 * closes, and the request is sent when the closing animation has ended and the drawer is
 * unmounted.
 */
import { useEffect, useEffectEvent, useId, useRef } from "react";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { useAnimations } from "@/design-system/motion/use-animations";
import { DurationToken } from "@/design-system/tokens/design-tokens";
import { useMilliseconds } from "@/design-system/tokens/use-milliseconds";
import type { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import type { ComposerInsertRequest } from "../../composer/composer-insert";
import { GuideDrawer } from "./GuideDrawer";
import type { GuideStep } from "./guide-steps";
import { SkillWritingGuide } from "./SkillWritingGuide";

interface SkillGuideDrawerProps {
  skillKind: SkillModeKind;
  isOpen: boolean;
  onClose: () => void;
  /** Returns whether the composer took the request. */
  onInsert: (request: ComposerInsertRequest) => boolean;
  panelClassName?: string;
}

/** The writing guide, whose examples can be added to the composer. */
export function SkillGuideDrawer({ skillKind, isOpen, onClose, onInsert, panelClassName }: SkillGuideDrawerProps) {
  const titleId = useId();
  const elementRef = useRef<HTMLDivElement>(null);
  const animationDuration = useMilliseconds(DurationToken.Fast2);
  // isOpen follows the caller's wish, isVisible drives the transition, and isMounted stays true
  // until the drawer has left. The content must not be removed on isOpen alone, or there would be
  // no exit to see.
  const { isOpen: isVisible, isMounted } = useAnimations({ isVisible: isOpen, elementRef, animationDuration });
  // The command menu needs the focus, which the drawer holds until it is gone.
  const postponed = useRef<ComposerInsertRequest | null>(null);
  // Keeps onInsert out of the effect's dependencies while still calling the latest one.
  const insert = useEffectEvent(onInsert);

  // Reopening before the exit has finished drops the stored request. Otherwise it would fire at
  // some later close that had nothing to do with it.
  useEffect(() => {
    if (isOpen) postponed.current = null;
  }, [isOpen]);
  // Also runs on the first mount, where nothing is stored and it returns early.
  useEffect(() => {
    if (isMounted || !postponed.current) return;
    insert(postponed.current);
    // Cleared after use, so that one click leads to one insertion.
    postponed.current = null;
  }, [isMounted]);

  // The result tells the guide whether to mark the step as done.
  function handleCta({ cta }: GuideStep): boolean {
    if (!cta) return false;
    if (cta.insert.type !== "slash") return onInsert(cta.insert);
    // Storing has to come with the close, as the effect above finds the request through this ref.
    // True is returned before the insertion is tried, so a later refusal by the composer does not
    // reach the guide.
    postponed.current = cta.insert;
    onClose();
    return true;
  }

  // Placed after the hooks, so the effects still run when nothing is rendered. The caller must
  // keep this component mounted after closing, or a stored slash request is lost.
  if (!isMounted) return null;
  return (
    <FloatingPortal>
      <GuideDrawer
        ref={elementRef}
        titleId={titleId}
        isVisible={isVisible}
        onClose={onClose}
        className={panelClassName}
      >
        <SkillWritingGuide skillKind={skillKind} titleId={titleId} onClose={onClose} onCta={handleCta} />
      </GuideDrawer>
    </FloatingPortal>
  );
}
