/*
 * Maps the tool names found in configurations to what a toolbar needs: an icon, a label and the
 * one thing the tool does. Each entry sets exactly one of look, align and pictures, so code that
 * uses the table can choose the action by the field that is present.
 */
import {
  AlignCenter,
  AlignJustify,
  AlignLeft,
  AlignRight,
  Bold,
  Image,
  Images,
  Italic,
  Underline,
} from '@lucide/vue'
import type { Component } from 'vue'
import type { I18nText } from '../records/i18nText'

/**
 * The type does not enforce a single action, so a new entry has to keep to it. A new look also
 * needs its entry in looks.ts.
 */
interface EditorTool {
  icon: Component
  text: I18nText
  /** The look of words that it gives and takes. */
  look?: 'bold' | 'italic' | 'underline'
  /**
   * Each value is also a keyword of the CSS property text-align.
   */
  align?: 'left' | 'right' | 'center' | 'justify'
  /** How many pictures it takes at once. */
  pictures?: 'one' | 'several'
}

const text = (zhCn: string, i18nKey: string): I18nText => ({ zhCn, i18nKey })

/** What an editor can offer, by the names that configurations know. */
export const editorTools: Readonly<Record<string, EditorTool>> = {
  bold: { icon: Bold, text: text('加粗', 'lkh.client.editor.bold'), look: 'bold' },
  italic: { icon: Italic, text: text('斜体', 'lkh.client.editor.italic'), look: 'italic' },
  underline: { icon: Underline, text: text('下划线', 'lkh.client.editor.underline'), look: 'underline' },
  justifyleft: { icon: AlignLeft, text: text('居左对齐', 'lkh.client.editor.left'), align: 'left' },
  justifycenter: { icon: AlignCenter, text: text('居中对齐', 'lkh.client.editor.center'), align: 'center' },
  justifyright: { icon: AlignRight, text: text('居右对齐', 'lkh.client.editor.right'), align: 'right' },
  justifyjustify: {
    icon: AlignJustify,
    text: text('两端对齐', 'lkh.client.editor.justify'),
    align: 'justify',
  },
  simpleupload: { icon: Image, text: text('插入图片', 'lkh.client.editor.picture'), pictures: 'one' },
  insertimage: {
    icon: Images,
    text: text('插入多张图片', 'lkh.client.editor.pictures'),
    pictures: 'several',
  },
}
