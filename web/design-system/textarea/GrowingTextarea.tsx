import { useMergeRefs } from "@floating-ui/react";
import { type ComponentPropsWithRef, useLayoutEffect, useRef } from "react";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { classNames } from "../class-names";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import { placeCaretAtEnd } from "../focus/focus-move";
import styles from "./Textarea.module.css";

function fitToText(field: HTMLTextAreaElement): void {
  field.style.height = "auto";
  // A hidden field has no height yet.
  if (field.scrollHeight > 0) field.style.height = `${field.scrollHeight}px`;
}

/** A bare text box that grows with its text. Safari before 26.2 doesn't know `field-sizing`. */
export function GrowingTextarea({ ref, className, ...textarea }: ComponentPropsWithRef<"textarea">) {
  const own = useRef<HTMLTextAreaElement>(null);
  const attach = useMergeRefs([own, ref]);
  const { value } = textarea;
  // It may show a text that was begun in another field.
  useMountEffect(() => placeCaretAtEnd(own.current));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text gives the height.
  useLayoutEffect(() => {
    const field = own.current;
    if (!field || CSS.supports("field-sizing", "content")) return;
    fitToText(field);
    return sharedResizeObserver.observe(field, () => fitToText(field));
  }, [value]);
  return <textarea {...textarea} ref={attach} className={classNames(styles.growing, className)} />;
}
