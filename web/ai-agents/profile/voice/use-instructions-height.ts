import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";

interface InstructionsHeight {
  contentRef: RefObject<HTMLDivElement | null>;
  /** Pixels; nothing until it is measured. */
  height?: number;
  shouldAnimate: boolean;
}

/** The height of the instructions' content. It is animated only between preview and editor, never while typing. */
export function useInstructionsHeight(isEditing: boolean, text: string): InstructionsHeight {
  const contentRef = useRef<HTMLDivElement>(null);
  const wasEditing = useRef(isEditing);
  const [measured, setMeasured] = useState<Omit<InstructionsHeight, "contentRef">>({ shouldAnimate: false });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new text can change the height.
  useLayoutEffect(() => {
    setMeasured({ height: contentRef.current?.offsetHeight, shouldAnimate: isEditing !== wasEditing.current });
    wasEditing.current = isEditing;
  }, [isEditing, text]);

  useEffect(
    () =>
      sharedResizeObserver.observe(contentRef.current, ({ height }) =>
        setMeasured((last) => (last.height === height ? last : { height, shouldAnimate: false })),
      ),
    [],
  );
  return { contentRef, ...measured };
}
