import { type ComponentProps, type MouseEvent, useContext, useState } from "react";
import { PrefetchPageLinks, UNSAFE_FrameworkContext } from "react-router";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";
import { useLinkProps } from "./use-link-props";

/** A pointer that only passes over a link doesn't rest on it. */
const REST = 100;

/** Tests have no manifest that names a page's scripts. */
const PageScripts = ({ page }: { page: string }) =>
  useContext(UNSAFE_FrameworkContext) && <PrefetchPageLinks page={page} />;

interface FrameLinkProps extends ComponentProps<"a"> {
  /** An absolute path. */
  to: string;
  /** With "intent", the page's scripts load when somebody is about to open it. */
  prefetch?: "none" | "intent";
}

/** For links that stay on screen while pages change, of which React Router's `Link` renders each every time. */
export function FrameLink({ to, prefetch, onClick, ...props }: FrameLinkProps) {
  const link = useLinkProps()(to);
  const timer = useTimerSlot();
  const [isIntended, setIsIntended] = useState(false);
  const approach = () => timer.set(() => setIsIntended(prefetch === "intent"), REST);
  function leave(): void {
    timer.clear();
    setIsIntended(false);
  }
  function follow(event: MouseEvent<HTMLAnchorElement>): void {
    onClick?.(event);
    link.onClick(event);
  }
  return (
    <>
      <a
        {...props}
        href={link.href}
        onClick={follow}
        onPointerEnter={approach}
        onPointerLeave={leave}
        onFocusCapture={approach}
        onBlurCapture={leave}
      />
      {isIntended && <PageScripts page={link.href} />}
    </>
  );
}
