import "@/design-system/tokens/theme.css";
