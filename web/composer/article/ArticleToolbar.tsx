/*
 * Draws the formatting controls of the article and connects them to the editor around it. The
 * state hook supplies both what is active at the selection and the functions that change it, so
 * the component itself holds no state. The options decide which controls appear, while their order
 * is fixed here. It must be rendered inside a Lexical composer.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { keepSelection } from "@/design-system/rich-text/keep-selection";
import { SimplePicker } from "@/design-system/simple-picker/SimplePicker";
import type { IconComponent } from "@/icons/icon-component";
import { Bold } from "@/icons/lib/Bold";
import { Italic } from "@/icons/lib/Italic";
import { Link } from "@/icons/lib/Link";
import { Redo } from "@/icons/lib/Redo";
import { Strikethrough } from "@/icons/lib/Strikethrough";
import { Undo } from "@/icons/lib/Undo";
import styles from "./ArticleToolbar.module.css";
import { type ArticleBlockType, isHeading } from "./block-types";
import { CharacterCount } from "./CharacterCount";
import { useArticleToolbarState } from "./use-article-toolbar-state";

/**
 * "history" and "block-type" each stand for a whole group; the other names match the first entry
 * of a row in `formats`.
 */
export type ArticleToolbarOption = "history" | "block-type" | "bold" | "italic" | "strikethrough" | "link";

export interface ArticleToolbarProps {
  /**
   * Changes the look and also drops the character counter.
   */
  isFloating?: boolean;
  /** Slides in when it appears. */
  isAnimated?: boolean;
  /**
   * When false, the heading types are missing from the block picker, while normal text and the
   * lists stay.
   */
  hasHeadings?: boolean;
  /**
   * Works as a set: a different order does not rearrange the controls.
   */
  options?: readonly ArticleToolbarOption[];
  /**
   * Without it there is no counter.
   */
  maxCharacters?: number;
  /** The number of characters from which the counter shows; always without it. */
  characterCountThreshold?: number;
}

/**
 * The default when no options are passed. An empty list is respected and shows none of these
 * controls.
 */
const ALL: readonly ArticleToolbarOption[] = ["history", "block-type", "bold", "italic", "strikethrough", "link"];

export function ArticleToolbar({
  isFloating = false,
  isAnimated = false,
  hasHeadings = true,
  options = ALL,
  maxCharacters,
  characterCountThreshold,
}: ArticleToolbarProps) {
  const [editor] = useLexicalComposerContext();
  // Following the selection here means that the toolbar renders again when the formatting at the
  // caret differs, not on each key.
  const state = useArticleToolbarState();
  // A row holds the option that enables the button, its label, its icon, whether it is pressed,
  // and what a click does. A new format needs a row here and a name in `ArticleToolbarOption`.
  const formats: [ArticleToolbarOption, string, IconComponent, boolean, () => void][] = [
    ["bold", "Bold", Bold, state.isBold, state.formatBold],
    ["italic", "Italic", Italic, state.isItalic, state.formatItalic],
    ["strikethrough", "Strikethrough", Strikethrough, state.isStrikethrough, state.formatStrikethrough],
    ["link", "Link", Link, state.isLink, state.insertLink],
  ];
  // The mouse-down handler sits on the whole toolbar and runs before the click of a button, whose
  // command applies to the selection in the article.
  return (
    <div
      role="toolbar"
      aria-label="Formatting"
      className={classNames(
        styles.toolbar,
        isFloating && styles["toolbar--floating"],
        isAnimated && styles["toolbar--animated"],
      )}
      onMouseDown={keepSelection(editor)}
    >
      {options.includes("history") && (
        <div className={styles.toolbar__group}>
          <Button
            kind="plain"
            size="sm"
            icon={Undo}
            tooltipContent="Undo"
            disabled={!state.isUndoAvailable}
            onClick={state.formatUndo}
          />
          <Button
            kind="plain"
            size="sm"
            icon={Redo}
            tooltipContent="Redo"
            disabled={!state.isRedoAvailable}
            onClick={state.formatRedo}
          />
        </div>
      )}
      {options.includes("block-type") && (
        <div className={styles.toolbar__group}>
          <SimplePicker
            options={state.blockTypeOptions.filter(({ key }) => hasHeadings || !isHeading(key))}
            selected={state.blockType}
            onSelect={(type) => state.handleBlockTypeChange(type as ArticleBlockType)}
          />
        </div>
      )}
      <div className={styles.toolbar__group}>
        {formats
          .filter(([key]) => options.includes(key))
          .map(([key, label, icon, isActive, onClick]) => (
            <Button
              key={key}
              kind="plain"
              size="sm"
              icon={icon}
              tooltipContent={label}
              aria-pressed={isActive}
              className={classNames(isActive && styles["toolbar__button--active"])}
              onClick={onClick}
            />
          ))}
      </div>
      {maxCharacters !== undefined && !isFloating && (
        <CharacterCount max={maxCharacters} threshold={characterCountThreshold} />
      )}
    </div>
  );
}
