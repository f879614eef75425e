/*
 * Builds the page's context menu from what lies under the pointer. Spelling, link, image and
 * editing items form separate groups; empty groups vanish and the rest are joined by separators.
 * The page can name a full-size image in advance, which then replaces the thumbnail's address.
 */
import { type ContextMenuParams, clipboard, Menu, type MenuItemConstructorOptions, type WebContents } from "electron";
import type { ImageTarget } from "../contract";
import { openExternal } from "./open-external";

/**
 * Holds the last target and is not cleared, so its src must match the clicked image before it is
 * used.
 */
let imageTarget: ImageTarget | null = null;

/** The page shows thumbnails; this sets the full-size image for the next context menu. */
export function setImageTarget(target: ImageTarget): void {
  imageTarget = target;
}

function getImageItems(page: WebContents, { srcURL }: ContextMenuParams): MenuItemConstructorOptions[] {
  const url = imageTarget?.src === srcURL ? imageTarget.fullSizeSrc : srcURL;
  // Addresses such as data: or blob: mean nothing outside the page, so such images can only be
  // saved.
  if (!url.startsWith("http")) return [{ label: "Save Image…", click: () => page.downloadURL(url) }];
  return [
    { label: "Save Image…", click: () => page.downloadURL(url) },
    { label: "Copy Image Address", click: () => clipboard.writeText(url) },
    { label: "Open Image in Browser", click: () => void openExternal(url) },
  ];
}

const getLinkItems = ({ linkURL }: ContextMenuParams): MenuItemConstructorOptions[] => [
  { label: "Open Link in Browser", click: () => void openExternal(linkURL) },
  { label: "Copy Link Address", click: () => clipboard.writeText(linkURL) },
];

function getSpellingItems(page: WebContents, params: ContextMenuParams): MenuItemConstructorOptions[] {
  return params.dictionarySuggestions.map((word) => ({ label: word, click: () => page.replaceMisspelling(word) }));
}

const EDIT_ITEMS: MenuItemConstructorOptions[] = [
  { role: "cut" },
  { role: "copy" },
  { role: "paste" },
  { role: "selectAll" },
];

function buildContextMenu(page: WebContents, params: ContextMenuParams): MenuItemConstructorOptions[] {
  const groups = [
    getSpellingItems(page, params),
    params.linkURL ? getLinkItems(params) : [],
    params.mediaType === "image" ? getImageItems(page, params) : [],
    params.isEditable ? EDIT_ITEMS : params.selectionText ? [{ role: "copy" as const }] : [],
  ].filter((group) => group.length > 0);
  // Two suggestions in an editable field give groups of two and four items, and one separator
  // makes seven entries.
  return groups.flatMap((group, at) => (at === 0 ? group : [{ type: "separator" as const }, ...group]));
}

export function attachContextMenu(page: WebContents): void {
  page.on("context-menu", (_event, params) => {
    const items = buildContextMenu(page, params);
    // With nothing to offer, no empty menu pops up.
    if (items.length > 0) Menu.buildFromTemplate(items).popup();
  });
}
