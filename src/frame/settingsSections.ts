import type { ComponentType } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

/** A section lays out its rows like those of the dialog itself. */
export interface SettingsSectionProps {
  rowStyle: StyleProp<ViewStyle>;
  labelStyle: StyleProp<TextStyle>;
}

/** The sections of other rooms, in the order in which the dialog shows them. */
const ORDER = ['music', 'notifications', 'depositLimits', 'legal'] as const;

type SettingsSectionName = (typeof ORDER)[number];

const sections: Partial<Record<SettingsSectionName, ComponentType<SettingsSectionProps>>> = {};

export function registerSettingsSection(
  name: SettingsSectionName,
  Section: ComponentType<SettingsSectionProps>,
): void {
  sections[name] = Section;
}

export const settingsSections = () =>
  ORDER.flatMap((name) => {
    const Section = sections[name];
    return Section ? [{ name, Section }] : [];
  });
