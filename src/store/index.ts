/*
 * Collects the modules of all areas in one map and builds the store from it. Other code reads the
 * state by the keys of this map, as the home state does with `state.sys.settingData`. A key
 * therefore has to match the name under which its module extends `RootState`, such as
 * `integralMall` or `knowledge`; renaming it in one place only breaks those reads.
 */
import activityHome from './activityHome'
import app from './app'
import ask from './ask'
import class_store from './classStore'
import comment from './comment'
import companySettings from './companySettings'
import { createAppStore } from './createStore'
import dashboard from './dashboard'
import download from './download'
import exam from './exam'
import game from './game'
import home from './home'
import integralMall from './integralMall'
import knowledge from './knowledge'
import knowledgeOperation from './knowledgeOperation'
import knowledgePay from './knowledgePay'
import links from './links'
import live from './live'
import liveRooms from './live/rooms'
import vhall from './live/vhall'
import login from './login'
import lottery from './lottery'
import match from './match'
import message from './message'
import news from './news'
import payments from './payments'
import persistence from './persistence'
import practice from './practice'
import preview from './preview'
import profile from './profile'
import rank from './rank'
import ratings from './ratings'
import recommend from './recommend'
import recognition from './recognition'
import { root } from './root'
import rules from './rules'
import share from './share'
import study from './study'
import subordinate from './subordinate'
import surveys from './surveys'
import search from './search'
import sys from './sys'
import system from './system'
import topics from './topics'
import train from './train'

/** The fixed modules. Each area adds its own here. */
export const fixedModules = {
  root,
  sys,
  system,
  login,
  exam,
  game,
  home,
  rules,
  companySettings,
  app,
  activityHome,
  dashboard,
  download,
  persistence,
  payments,
  practice,
  preview,
  knowledge,
  knowledgeOperation,
  knowledgePay,
  integralMall,
  live,
  liveRooms,
  vhall,
  lottery,
  profile,
  rank,
  ratings,
  recognition,
  recommend,
  study,
  subordinate,
  surveys,
  links,
  match,
  message,
  news,
  search,
  topics,
  comment,
  train,
  class_store,
  ask,
  share,
}

/**
 * Created when this module is first imported, so all importers share one instance. A module that
 * is imported above and itself imports `store` may use it only inside functions that run later:
 * reading it during its own evaluation would throw, since the constant is not initialised yet.
 */
export const store = createAppStore(fixedModules)
