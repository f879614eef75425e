import { isPlainObject } from "es-toolkit";
import { create } from "zustand";
import { logError } from "@/foundation/observability/log-error";
import type { AppWidget } from "@/services/applications/applications.types";

const TEXTS = ["id", "label", "value", "title", "description", "url", "link", "iconUrl", "imgUrl", "imgSize"] as const;
const FLAGS = ["openApp", "clickable", "primary", "inline"] as const;

export type ElementData = Partial<Record<(typeof TEXTS)[number], string> & Record<(typeof FLAGS)[number], boolean>> & {
  tags: string[];
};

/** A card that an application describes and the page renders. */
export interface CustomSectionData {
  name: string;
  /** What precedes the first "-" is the id of the widget that gets the section's clicks. */
  id: string;
  title: string;
  imgUrl?: string;
  openApp: boolean;
  components: { type: string; data: ElementData }[];
}

const readText = (value: unknown) =>
  typeof value === "string" || typeof value === "number" ? String(value) : undefined;
const readList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

function readElementData(value: unknown): ElementData {
  const data = isPlainObject(value) ? value : {};
  return {
    ...Object.fromEntries(TEXTS.map((key) => [key, readText(data[key])])),
    ...Object.fromEntries(FLAGS.map((key) => [key, data[key] === true])),
    tags: readList(data.tags).flatMap((tag) => readText(tag) ?? []),
  };
}

/** Sections come from third-party code: whatever is not of the expected type is dropped. */
function readSection(value: unknown, widgetId: string): CustomSectionData | undefined {
  if (!isPlainObject(value)) return undefined;
  const name = readText(value.name) ?? readText(value.title);
  if (!name) return undefined;
  return {
    name,
    id: readText(value.id) ?? `${widgetId}-${name}`,
    title: readText(value.title) ?? name,
    imgUrl: readText(value.imgUrl),
    openApp: value.openApp === true,
    components: readList(value.components)
      .filter(isPlainObject)
      .map(({ type, data }) => ({ type: readText(type) ?? "", data: readElementData(data) })),
  };
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    logError("Failed to parse JSON", text);
    return undefined;
  }
}

/** The sections that a widget declares in its record. The JSON may have been encoded twice. */
export function parseWidgetShortcutState({ id, shortcut }: AppWidget): CustomSectionData[] {
  const parsed = shortcut?.initialState ? parseJson(shortcut.initialState) : undefined;
  const state = typeof parsed === "string" ? parseJson(parsed) : parsed;
  if (!isPlainObject(state)) return [];
  const sections = readList(state.customerDetailsSections ?? state.ticketDetailsSections);
  return sections.flatMap((section) => readSection(section, id) ?? []);
}

interface SectionUpdates {
  /** The customer or ticket that the widget had been sent. */
  subjectId: string;
  sections: Record<string, CustomSectionData>;
}

/** By widget id, what each widget has said about its latest subject. */
export const useSectionUpdatesStore = create<Record<string, SectionUpdates | undefined>>(() => ({}));

export function updateCustomSection(widgetId: string, subjectId: string, data: unknown): void {
  const section = readSection(data, widgetId);
  if (!section) return;
  useSectionUpdatesStore.setState(({ [widgetId]: known }) => {
    const sections = known?.subjectId === subjectId ? known.sections : {};
    return { [widgetId]: { subjectId, sections: { ...sections, [section.name]: section } } };
  });
}

/** The declared sections, with the widget's updates laid over them when those are about this subject. */
export function getCustomSections(widget: AppWidget, subjectId: string, updates: SectionUpdates | undefined) {
  const declared = Object.fromEntries(parseWidgetShortcutState(widget).map((section) => [section.name, section]));
  return Object.values({ ...declared, ...(updates?.subjectId === subjectId && updates.sections) });
}
