/** The NPCs that code knows by name. */
export enum NpcId {
  yishi = 1,
  biqi = 3,
  yabiao = 29,
  tomb = 48,
  hitme = 52,
  sbkhg = 55,
  nmgzTen = 60,
  kuafuld = 87,
  kelbinNpc = 94,
  jiemengNpc = 95,
  kuafuqxzl = 97,
  SBKEntrance = 98,
  sealmap = 519,
  tujianNpc = 15200,
  SHANG_GU_JI_TAN = 501115,
  SHEN_MI_REN = 501303,
}
