import { type ReactNode, useId, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { CopyButton } from "@/design-system/copy-button/CopyButton";
import { Text } from "@/design-system/text/Text";
import styles from "./CodeBlock.module.css";
import { type CodeLanguage, tokenizeCode } from "./tokenize-code";

interface CodeBlockProps {
  header?: ReactNode;
  /** Shown as a selected tab, in place of a header. */
  tab?: string;
  code: string;
  copyLabel: string;
  /** Beside the copy button. */
  actions?: ReactNode;
  language?: CodeLanguage;
  /** Breaks long lines. */
  wrap?: boolean;
}

export function CodeBlock({ header, tab, code, copyLabel, actions, language, wrap = false }: CodeBlockProps) {
  const id = useId();
  const tokens = useMemo(() => language && tokenizeCode(code, language), [code, language]);
  const content = tokens
    ? tokens.map(({ type, text }, at) =>
        type === "plain" ? (
          text
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: a token is identified by its position.
          <span key={at} className={styles[type]}>
            {text}
          </span>
        ),
      )
    : code;
  return (
    <div className={styles.block}>
      <div className={styles.header}>
        {tab ? (
          <div role="tablist" aria-label={copyLabel}>
            <div role="tab" id={`${id}-tab`} aria-selected aria-controls={id} tabIndex={0} className={styles.tab}>
              {tab}
            </div>
          </div>
        ) : (
          <Text as="div" size="sm" bold className={styles.title}>
            {header}
          </Text>
        )}
        <div className={styles.actions}>
          {actions}
          <CopyButton value={code} ariaLabel={copyLabel} />
        </div>
      </div>
      <pre
        id={id}
        // A long line scrolls, which the keyboard must be able to do too.
        // biome-ignore lint/a11y/noNoninteractiveTabindex: as above.
        tabIndex={0}
        {...(tab ? { role: "tabpanel", "aria-labelledby": `${id}-tab` } : {})}
        className={classNames(styles.code, wrap && styles["code--wrap"])}
      >
        {content}
      </pre>
    </div>
  );
}
