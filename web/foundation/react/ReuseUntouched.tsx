import { Fragment, type ReactNode, useState } from "react";

/**
 * For a part that stays mounted for the next owner until the user has touched it. Returns its `key`, the listeners for
 * an element around it, and `touch` for a change that no event tells of. An owner who isn't `reusable`, since something
 * is stored for them, gets a part of their own.
 */
export function useReuseUntouched(owner: string, isReusable = true) {
  const [part, setPart] = useState({ owner, key: 0, isTouched: !isReusable });
  if (part.owner !== owner) {
    const isNew = part.isTouched || !isReusable;
    setPart({ owner, key: part.key + Number(isNew), isTouched: !isReusable });
  }
  const touch = () => setPart((current) => (current.isTouched ? current : { ...current, isTouched: true }));
  const listeners = {
    onFocusCapture: touch,
    onPointerDownCapture: touch,
    onClickCapture: touch,
    onDropCapture: touch,
  };
  return { key: part.key, touch, listeners };
}

interface ReuseUntouchedProps {
  /** Whose data the children show: the ID of a chat or ticket. */
  owner: string;
  children: ReactNode;
}

/**
 * Keeps its children mounted for the next owner, which costs much less than new ones. Once the user has touched them,
 * they may hold input, an open editor or a running request, so they end with their owner.
 */
export function ReuseUntouched({ owner, children }: ReuseUntouchedProps) {
  const { key, listeners } = useReuseUntouched(owner);
  return (
    <div style={{ display: "contents" }} {...listeners}>
      <Fragment key={key}>{children}</Fragment>
    </div>
  );
}
