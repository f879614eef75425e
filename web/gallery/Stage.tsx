/*
 * Loads the examples of one file and renders them in a box with the given theme class and width.
 * The box stays empty until the load resolves.
 */
import { useEffect, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import type { Example, ExampleFile } from "./examples";
import styles from "./Gallery.module.css";

interface StageProps {
  file: ExampleFile;
  /** The one example to show; all of them when empty. */
  only: string;
  theme: "light" | "dark";
  width: number;
  bare: boolean;
}

/**
 * "WithLongText" becomes "With long text"; the lookahead leaves a capital at the start alone.
 */
const toWords = (name: string) => name.replace(/(?!^)([A-Z])/g, (letter) => ` ${letter.toLowerCase()}`);

export function Stage({ file, only, theme, width, bare }: StageProps) {
  const [examples, setExamples] = useState<Example[]>([]);
  useEffect(() => {
    // Each run of the effect has its own flag. Without it, a slow load of the previous file could
    // finish last and replace the examples of the current one.
    let isCurrent = true;
    void file.load().then((loaded) => isCurrent && setExamples(loaded));
    return () => {
      isCurrent = false;
    };
  }, [file]);

  const shown = only ? examples.filter(({ name }) => name === only) : examples;
  return (
    <div className={classNames(styles.stage, `qtro-${theme}-theme`)} style={width ? { width } : undefined}>
      {shown.map(({ name, Example }) => (
        <section key={name} className={styles.example} aria-label={`${file.subject}.${name}`}>
          {!bare && (
            <Heading size="2xs" as="h2" className={styles.example__name}>
              {toWords(name)}
            </Heading>
          )}
          <Example />
        </section>
      ))}
    </div>
  );
}
