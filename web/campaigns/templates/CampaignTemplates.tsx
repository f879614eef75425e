/*
 * Lets the user browse templates by category, with a side menu or with tabs depending on whether
 * smart campaigns are on. Both controls are fed by the same items, and the selected category
 * decides what the grid below shows.
 */
import { useMemo, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Tabs } from "@/design-system/tabs/Tabs";
import { hasSmartCampaigns } from "../campaign-paths";
import styles from "./CreateCampaignModal.module.css";
import type { CampaignTemplate } from "./campaign-template.types";
import { TemplatesGrid } from "./TemplatesGrid";
import { getCategoryTemplates, MENU_CATEGORIES, TAB_CATEGORIES } from "./template-catalogue";

interface CampaignTemplatesProps {
  groupId: string;
  onTemplateSelect: (template: CampaignTemplate) => void;
}

export function CampaignTemplates(props: CampaignTemplatesProps) {
  const hasMenu = hasSmartCampaigns();
  // The two layouts use different category lists, so a category added to one doesn't turn up in
  // the other by itself.
  const categories = hasMenu ? MENU_CATEGORIES : TAB_CATEGORIES;
  // Holds the category object itself, and items are marked by identity, so the lists must keep the
  // same objects between renders. An empty list would leave this undefined and the grid without
  // templates.
  const [selected, setSelected] = useState(categories[0]);
  const templates = useMemo(() => (selected ? getCategoryTemplates(selected) : []), [selected]);
  const items = categories.map((category) => ({
    key: category.id,
    label: category.label,
    selected: category === selected,
    onClick: () => setSelected(category),
  }));

  return (
    <div className={classNames(styles.templates, hasMenu && styles["templates--with-menu"])}>
      {hasMenu ? (
        <nav aria-label="Template categories" className={styles.menu}>
          {items.map(({ key, label, selected, onClick }) => (
            <button key={key} type="button" aria-current={selected} className={styles.category} onClick={onClick}>
              {label}
            </button>
          ))}
        </nav>
      ) : (
        <div className={styles.tabs}>
          <Tabs items={items} aria-label="Template categories" />
        </div>
      )}
      {/* Keyed, so that each category starts at the top. */}
      <div key={selected?.id} className={styles.scroller}>
        <TemplatesGrid {...props} templates={templates} isMasonry={hasMenu} />
      </div>
    </div>
  );
}
