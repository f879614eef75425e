/*
 * Draws grey shapes in the same column and body that the loaded source views use, so the modal
 * keeps its frame while its data is on the way. The column gets a working `onClose`, so the user
 * can leave before anything has loaded. On mount it also records in the ref of
 * `FirstRenderContext` that a skeleton was on screen, which a source rendered later can look up.
 */
import { use, useLayoutEffect } from "react";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { FirstRenderContext } from "./first-render-context";
import { SourceModalBody, SourceModalColumn } from "./SourceModalColumn";
import styles from "./SourceModalSkeleton.module.css";

interface SourceModalSkeletonProps {
  onClose: () => void;
  animated?: boolean;
}

/**
 * Widths double as React keys below, so the headings must differ from each other, and so must the
 * widths within one paragraph.
 */
const PARAGRAPHS = [
  { heading: "45%", lines: ["100%", "96%", "92%", "85%", "60%"] },
  { heading: "30%", lines: ["100%", "94%", "88%", "50%"] },
];

/** Shown while a knowledge source loads. */
export function SourceModalSkeleton({ onClose, animated = false }: SourceModalSkeletonProps) {
  const firstRender = use(FirstRenderContext);
  // A layout effect runs before the browser paints, so the mark is set by the time the skeleton is
  // visible. Writing to the ref renders nothing again, and without a provider the context is null
  // and nothing is recorded.
  useLayoutEffect(() => {
    if (firstRender) firstRender.current = true;
  }, [firstRender]);
  return (
    <SourceModalColumn
      ariaLabel="Loading source"
      onClose={onClose}
      animated={animated}
      titleNode={
        <SkeletonWrapper animated>
          <SkeletonText width={160} height={20} />
        </SkeletonWrapper>
      }
      actionsNode={
        <SkeletonWrapper animated>
          <SkeletonText width={32} height={32} />
          <SkeletonText width={32} height={32} />
          <SkeletonText width={32} height={32} />
        </SkeletonWrapper>
      }
    >
      <SourceModalBody role="status" aria-busy aria-label="Loading source content">
        <SkeletonWrapper variant="vertical" animated className={styles.skeleton}>
          <SkeletonText width="60%" height={28} />
          <div className={styles.toolbar}>
            {["undo", "redo", "bold", "italic", "link"].map((button) => (
              <SkeletonText key={button} width={28} height={28} />
            ))}
          </div>
          {PARAGRAPHS.map(({ heading, lines }) => (
            <div key={heading} className={styles.paragraph}>
              <SkeletonText width={heading} height={20} />
              {lines.map((width) => (
                <SkeletonText key={width} width={width} />
              ))}
            </div>
          ))}
        </SkeletonWrapper>
      </SourceModalBody>
    </SourceModalColumn>
  );
}
