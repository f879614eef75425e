/**
 * Holds the texts of the VIP controls, badge and toasts; menu and card have separate keys, as
 * their wording for removal differs.
 */
export const vipStrings = {
  menuMarkAsVip: "Add to VIP",
  menuUnmarkAsVip: "Remove from VIP",
  cardMarkAsVip: "Add to VIP",
  cardUnmarkAsVip: "Remove VIP",
  badgeLabel: "VIP",
  addedToast: "Added to VIP",
  removedToast: "Removed from VIP",
  errorToast: "Couldn't update the VIP status. Try again later.",
  newBadgeTooltip:
    "Mark customers as VIP so they always stand out to all teammates and their active chats stay pinned to the top.",
} as const;
