import type { forms } from './forms.ts';
import type { shapes } from './shapes.ts';

export type ShapeName = keyof typeof forms | keyof typeof shapes;

/** One shape in one colour; its size and the place of its centre on the 24 by 24 grid. */
export type Layer = readonly [
  shape: ShapeName,
  fill: string,
  size?: number,
  x?: number,
  y?: number,
];

/**
 * The picture's own size, then its layers from the ground up. A single number is a square that
 * shows the whole grid; otherwise the third entry says which part of the grid fills the picture.
 */
export type Picture = readonly [
  size: number | readonly [width: number, height: number, view: string],
  ...layers: Layer[],
];

const white = '#FFFFFF';
const black = '#232323';
const dim = '#5F5F5F';
const grey = '#9A9A9A';
const pale = '#CCD6DD';
const blue = '#4285F4';
const red = '#FF3F34';
const brand = '#B00000';
const green = '#27AE60';
const yellow = '#F4B400';
const orange = '#FA6400';
const purple = '#651FFF';
const greyGround = '#EEEEEE';
const blueGround = '#E3EDFE';
const redGround = '#FFECEB';
const greenGround = '#E0F5EA';
const yellowGround = '#FFF3CC';

/** A shape on a coloured disc. */
const on = (ground: string, shape: ShapeName, fill: string, size = 15): Layer[] => [
  ['disc', ground],
  [shape, fill, size],
];

const truck = (cargo: string, cab: string, size = 24, x = 12, y = 12): Layer[] => [
  ['cargo', cargo, size, x, y],
  ['cab', cab, size, x, y],
  ['wheels', black, size, x, y],
];

/** Capitals and digits, set around a centre. */
const word = (text: string, fill: string, size: number, x = 12, y = 12): Layer[] =>
  [...text].map((sign, i) => [
    `${/\d/.test(sign) ? 'numeric' : 'alpha'}-${sign}` as ShapeName,
    fill,
    size,
    x + (i - (text.length - 1) / 2) * size * 0.33,
    y,
  ]);

// Where the lines of a shape begin and end on the grid, for pictures without air around them.
const cross = '5 5 14 14';
const round = '2 2 20 20';
const right = '8.6 6 7.4 12';
const down = '6 8.5 12 7.5';
const up = '6 8 12 7.5';
const triangle = '7 10 10 5';
const star = '2 2 20 19';

export const table = {
  // Arrows, disclosure and menu marks
  BackIconWhite: [24, ['arrow-left', white]],
  BackIconBlack: [24, ['arrow-left', black]],
  ArrowRightWhite: [24, ['arrow-right', white]],
  ArrowRightBlack: [
    [7.41, 12, right],
    ['chevron-right', black],
  ],
  ArrowRightBlue: [
    [7.41, 12, right],
    ['chevron-right', blue],
  ],
  ArrowRightBlue2: [
    [14, 14, '4 4 16 16'],
    ['arrow-right', blue],
  ],
  ArrowRightGrey: [24, ['chevron-right', grey]],
  RightArrow: [
    [7, 10, right],
    ['chevron-right', dim],
  ],
  NextIconGray: [
    [10, 16, right],
    ['chevron-right', grey],
  ],
  DropdownIcon: [
    [10, 5, triangle],
    ['menu-down', white],
  ],
  ArrowDownGrey: [24, ['chevron-down', grey]],
  ArrowDownGreyWithoutPadding: [
    [10, 6.2, down],
    ['chevron-down', grey],
  ],
  Down: [
    [8, 6, down],
    ['chevron-down', black],
  ],
  Up: [
    [8, 6, up],
    ['chevron-up', black],
  ],
  GrayDown: [
    [10, 5, triangle],
    ['menu-down', grey],
  ],
  GrayUp: [
    [10, 5, triangle],
    ['menu-up', grey],
  ],
  BlueDown: [
    [10, 5, triangle],
    ['menu-down', blue],
  ],
  BlueUp: [
    [10, 5, triangle],
    ['menu-up', blue],
  ],
  BlackDown: [
    [10, 5, triangle],
    ['menu-down', black],
  ],
  BlackUp: [
    [10, 5, triangle],
    ['menu-up', black],
  ],
  UpColorPrimary: [
    [8, 6, up],
    ['chevron-up', blue],
  ],
  SeeMore: [24, ...on(blueGround, 'chevron-right', blue, 20)],
  Menu: [24, ['menu', white]],
  ThreeDotBlack: [24, ['dots-vertical', black]],

  // Close, cancel and delete marks
  Close: [24, ['close', black]],
  CloseIcon: [24, ['close', dim]],
  CloseIconBlack: [
    [14, 14, cross],
    ['close', black],
  ],
  CloseIconBold: [24, ['close-thick', black]],
  CloseIconGray: [
    [14, 14, cross],
    ['close', grey],
  ],
  CloseIconGrayWithroundBorder: [24, ['close-circle-outline', grey]],
  CloseLogo: [20, ['close-circle', grey]],
  CloseWhiteIcon: [24, ['close', white]],
  CloseBlue: [
    [10, 10, cross],
    ['close', blue],
  ],
  CloseCircleOutlined: [24, ['close-circle-outline', black]],
  CloseIconSearch: [20, ['close', grey]],
  CrossIcon: [
    [16, 16, cross],
    ['close', dim],
  ],
  CrossIconWithDarkGrayBackgroud: [24, ...on(dim, 'close', white, 18)],
  WhiteBackgroundCrossIcon: [35, ...on(white, 'close', black, 17)],
  CancelLogoNew: [24, ['close-circle-outline', red]],
  CancelRed: [
    [24, 24, round],
    ['close-circle', red],
  ],
  RedBin: [24, ['delete', red]],
  DeleteBinIcon: [24, ['trash-can-outline', dim]],
  DeleteIconOutlined: [24, ['delete-outline', red]],
  WhiteDeleteIcon: [24, ['delete', white]],

  // Check, selection and confirmation marks
  CheckBoxActive: [
    [20, 20, '3 3 18 18'],
    ['checkbox-marked', blue],
  ],
  CheckBoxInactive: [
    [20, 20, '3 3 18 18'],
    ['checkbox-blank-outline', dim],
  ],
  CheckedBoxBlue: [24, ['checkbox-outline', blue]],
  UncheckedBox: [24, ['checkbox-blank-outline', grey]],
  RadioActive: [
    [20, 20, round],
    ['radiobox-marked', blue],
  ],
  RadioInactive: [
    [20, 20, round],
    ['radiobox-blank', grey],
  ],
  RadioBlue: [24, ['radiobox-marked', blue]],
  RadioWhite: [24, ['disc', white, 20], ['radiobox-blank', pale]],
  CheckCircleBlue: [
    [20, 20, round],
    ['check-circle', blue],
  ],
  CheckCircleBlueWithRoundWhiteBorder: [24, ['disc', white], ['check-circle', blue, 25]],
  CheckedCircle: [
    [20, 20, round],
    ['check-circle', green],
  ],
  CheckedGreen: [24, ['check-bold', green]],
  CheckGreen: [
    [17, 13, '3.5 5.6 17.5 13.4'],
    ['check', green],
  ],
  TickIcon: [24, ['check', green]],
  BlueTick: [
    [17, 13, '3.5 5.6 17.5 13.4'],
    ['check', blue],
  ],
  GreenRightWithShadow: [100, ['disc', greenGround], ['disc', green, 18], ['check', white, 13]],
  SuccessToast: [24, ...on(green, 'check-bold', white, 14)],

  // Information, warning and help marks
  Info: [24, ['information-outline', blue]],
  InfoIcon: [
    [16, 16, round],
    ['information-outline', blue],
  ],
  InfoIconGreen: [24, ['information-outline', green]],
  InfoIconGrey: [
    [13, 13, round],
    ['information-outline', grey],
  ],
  InfoShape: [24, ['information', blue]],
  Warning: [48, ['alert', yellow]],
  WarningRed: [
    [22, 19, '1 2 22 19'],
    ['alert', red],
  ],
  WarningSign: [24, ['alert-outline', red]],
  WarningCircled: [24, ['alert-circle', red]],
  CircledQuestionMark: [24, ['help-circle', blue]],
  QuestionIconPurple: [24, ['help-circle', purple]],
  HelpOutline: [24, ['help-circle-outline', dim]],
  TipsAndUpdates: [24, ['lightbulb-on', yellow]],
  Helpline: [24, ['headset', brand]],
  HelplineWhite: [
    [20, 24, '3 1 18 22'],
    ['headset', white],
  ],

  // Application marks, sign-in, profile and verification
  LogoRed: [36, ['mark', brand]],
  LogoBlack: [36, ['mark', black]],
  LogoWithText: [[140, 35, '0 0 96 24'], ['mark', brand], ...word('qorvan', black, 36, 62, 11)],
  QorvanLogoRed: [
    [105, 35, '0 0 72 24'],
    ['mark', brand, 20, 10, 12],
    ...word('qorvan', brand, 25, 47, 11.5),
  ],
  Facebook: [24, ...on(white, 'alpha-f', '#1877F2', 32)],
  Google: [24, ...on('#4285F4', 'alpha-g', white, 30)],
  Mobilelogo: [24, ['cellphone', dim]],
  MobileFriendly: [24, ['cellphone-check', blue]],
  OtpPhoto: [72, ...on(blueGround, 'cellphone-message', blue, 14)],
  UploadPhoto: [32, ...on(blue, 'camera-plus', white, 14)],
  TimeZoneClock: [80, ...on(yellowGround, 'clock-alert', orange, 15)],
  ClockThin: [24, ['clock-outline', grey]],
  Selfie: [200, ...on(blueGround, 'face-recognition', blue, 14)],
  Camera: [
    [20, 18, '2 2 20 18'],
    ['camera', white],
  ],
  CameraBlue: [
    [22, 20, '2 2 20 18'],
    ['camera', blue],
  ],
  PenIcon: [24, ['pencil', blue]],
  VerifiedBlue: [24, ['check-decagram', blue]],
  GreenVerifiedIcon: [24, ['check-decagram', green]],
  ProfileVerificationIcon: [40, ...on(blueGround, 'account-check', blue)],
  DrivingLicienceVerificationIcon: [40, ...on(blueGround, 'card-account-details', blue, 14)],
  IconBulletListCircle: [40, ...on(blueGround, 'format-list-bulleted', blue, 14)],
  AddPictureIcon: [48, ['image-plus', blue]],
  NotificationBorder: [24, ['bell-outline', black]],

  // Home dashboard, drawer and notifications
  AllTrips: [44, ...truck(blue, yellow), ['format-list-bulleted', white, 9, 8, 10.5]],
  ActiveTrips: [44, ...truck(green, yellow), ['play', white, 10, 8, 10.5]],
  TruckLocation: [44, ...truck(pale, yellow, 22, 11, 15), ['map-marker', brand, 15, 12, 7]],
  BellIcon: [24, ['bell', white]],
  NotificationRed: [24, ['bell-ring', red]],
  NotificationRedCircle: [36, ...on(red, 'bell', white)],
  BalanceIcon: [24, ['wallet', dim]],
  FinishedTrip: [24, ['flag-checkered', dim]],
  AddTruck: [24, ['truck-plus', dim]],
  SettingsGrey: [24, ['cog', grey]],
  BlackBorderedDriverIcon: [24, ['account-tie-hat-outline', black]],
  ProfileVerificationWarning: [32, ['account-alert', white]],
  Pointer: [20, ['map-marker-outline', black]],

  // Products and services
  GpsDevice: [44, ['router-wireless', black, 20, 12, 14], ['map-marker', red, 11, 12, 6]],
  Insurance: [44, ['shield-check', green]],
  EngineOil: [44, ['oil', orange]],
  Tire: [44, ['tire', black]],
  GenericProduct: [44, ['package-variant-closed', '#B8651B']],
  TruckBuySellIcon: [
    44,
    ...truck(brand, yellow, 22, 12, 9),
    ['swap-horizontal-bold', blue, 12, 12, 20],
  ],
  GuardianInsuranceLogo: [48, ['tile', '#00539B'], ['alpha-g', white, 34]],

  // Trip cards and trip details
  TruckLogo: [
    [18, 13, '1 4 22 16'],
    ['truck', dim],
  ],
  ProductLogo: [
    [12, 12, round],
    ['package-variant-closed', dim],
  ],
  ProductDetailsLogo: [24, ['package-variant', dim]],
  ClockSmall: [20, ['clock-outline', dim]],
  ListIcon: [24, ['format-list-bulleted', dim]],
  UserLogo: [24, ['account', dim]],
  FinishLogo: [46, ...on(greenGround, 'flag-checkered', green, 14)],
  CallIcon: [24, ['phone', blue]],
  PhoneWhite: [24, ['phone', white]],
  Pen: [20, ['pencil', blue]],
  DisablePen: [20, ['pencil', pale]],
  Auction: [
    [15, 15, round],
    ['gavel', white],
  ],
  HandShake: [
    [15, 12, round],
    ['handshake', white],
  ],
  BidIllustration: [120, ...on(yellowGround, 'gavel', brand, 14)],
  BidUpdateRestrict: [
    120,
    ...on(redGround, 'gavel', dim, 14),
    ['disc', white, 8, 18, 18],
    ['cancel', red, 8, 18, 18],
  ],
  MoneyIcon: [24, ['cash', green]],
  SorryHumanIcon: [
    120,
    ['disc', blueGround],
    ['account', blue, 21, 12, 11.5],
    ['disc', blueGround, 9.5, 12, 8],
    ['emoticon-sad', yellow, 10, 12, 8],
  ],
  WhiteShareIcon: [24, ['share-variant', white]],
  HouseShiftingOnBoardRequestLogo: [
    120,
    ['disc', blueGround],
    ['home', brand, 12, 9, 8],
    ...truck(blue, yellow, 14, 13, 16),
  ],
  TripCancellationWarningIcon: [
    80,
    ['disc', redGround],
    ...truck(grey, pale, 16, 12, 13),
    ['alert', red, 8, 17, 7],
  ],
  InvisibleIcon: [24, ['eye-off', dim]],
  StopIcon: [24, ['octagon', red], ['hand-back-right', white, 13]],
  ThumbRed: [24, ['thumb-down', red]],

  // Additional trip services
  LaborLagbe: [24, ['account-hard-hat', dim]],
  FregileProduct: [24, ['glass-fragile', dim]],
  LongProduct: [24, ['ruler', dim]],
  Animal: [24, ['cow', dim]],
  OthersProduct: [24, ['dots-horizontal-circle', dim]],
  Recycle: [24, ['recycle', dim]],
  Weight: [24, ['weight-kilogram', dim]],
  ChallanLagbe: [24, ['file-document', dim]],

  // Trucks and truck documents
  AddedTruckBlue: [24, ['truck-check', blue]],
  AlertWhite: [24, ['alert-circle', white]],
  Pending: [
    [12, 12, round],
    ['timer-sand', black],
  ],
  UploadBlue: [
    [24, 16, '1 4 22 16'],
    ['cloud-upload', blue],
  ],

  // Wallet, payments, withdrawals and PIN
  BkashLogo: [40, ...on('#E2136E', 'alpha-b', white, 32)],
  BkashIcon: [24, ['tile', '#E2136E'], ['alpha-b', white, 36]],
  BkashIconLarge: [48, ['tile', '#E2136E'], ['alpha-b', white, 36]],
  Nagad: [40, ...on('#F6921E', 'alpha-n', white, 32)],
  NagadIcon: [24, ['tile', '#F6921E'], ['alpha-n', white, 36]],
  NagadIconLarge: [48, ['tile', '#F6921E'], ['alpha-n', white, 36]],
  Store: [24, ['store', dim]],
  TakaHold: [
    80,
    ...on(yellowGround, 'currency-bdt', orange, 14),
    ['disc', white, 9, 18, 18],
    ['clock', blue, 9, 18, 18],
  ],
  TakaHoldClose: [
    80,
    ...on(redGround, 'currency-bdt', dim, 14),
    ['disc', white, 9, 18, 18],
    ['close-circle', red, 9, 18, 18],
  ],
  PaymentCreditLimit: [
    120,
    ...on(redGround, 'credit-card', blue, 15),
    ['disc', white, 8, 18, 17],
    ['alert-circle', red, 8, 18, 17],
  ],
  IllustrationWithdraw: [80, ...on(greenGround, 'hand-coin', green, 15)],
  WithdrawAccountIcon: [40, ...on(blueGround, 'bank', blue, 14)],
  Reload: [24, ['reload', blue]],
  QRCodePlaceholder: [
    [160, 160, '3 3 18 18'],
    ['qrcode', pale],
  ],
  SetPinIcon: [40, ...on(blueGround, 'lock-plus', blue, 14)],
  EllipseIcon: [
    [6, 6, '0 0 24 24'],
    ['disc', grey],
  ],
  Edit: [24, ['pencil-outline', dim]],
  PrimaryIcon: [
    [12, 12, round],
    ['star-circle', yellow],
  ],
  PlusIconBlue: [24, ['plus', blue]],
  ResetPinIllustration: [120, ...on(blueGround, 'lock-reset', blue)],
  OtpLockedIllustration: [120, ...on(redGround, 'cellphone-lock', red, 14)],
  PinLockIllustration: [120, ...on(redGround, 'lock', red, 14)],

  // GPS tracker: truck lists, maps, markers and alerts
  GpsTruckIcon: [[64, 44, '0.5 4 23 16'], ...truck(blue, yellow)],
  GpsWarning: [24, ['map-marker-alert', red]],
  BlackEllipse: [15, ['disc', black]],
  GreenEllipse: [15, ['disc', green]],
  RedEllipse: [15, ['disc', red]],
  YellowEllipse: [15, ['disc', yellow]],
  WhiteEllipse: [6, ['disc', white]],
  BlueDot: [8, ['disc', blue]],
  LocationPointer: [80, ...on(redGround, 'map-marker', red, 16)],
  CalloutTruck: [[43, 25, '0.5 4 23 16'], ...truck(dim, yellow)],
  CalloutPin: [
    [14, 20, '5 2 14 20'],
    ['map-marker', red],
  ],
  TruckTrackMarker: [40, ['bodyAbove', blue], ['cabAbove', yellow], ['windscreen', black]],
  TrackIcon: [20, ['crosshairs-gps', blue]],
  MapChange: [40, ...on(white, 'layers', dim, 14)],
  NormalMap: [
    [152, 111, '0 0 33 24'],
    ['sheet', '#E8F0E4'],
    ['river', '#A8D1F0'],
    ['roads', white],
    ['sheetBorder', pale],
  ],
  NormalMapFocused: [
    [152, 111, '0 0 33 24'],
    ['sheet', '#E8F0E4'],
    ['river', '#A8D1F0'],
    ['roads', white],
    ['sheetBorder', blue],
  ],
  SatelliteMap: [
    [152, 111, '0 0 33 24'],
    ['sheet', '#3F5B3A'],
    ['fields', '#6B7F45'],
    ['river', '#27465C'],
    ['roads', '#B9B39B'],
    ['sheetBorder', pale],
  ],
  SatelliteMapFocused: [
    [152, 111, '0 0 33 24'],
    ['sheet', '#3F5B3A'],
    ['fields', '#6B7F45'],
    ['river', '#27465C'],
    ['roads', '#B9B39B'],
    ['sheetBorder', blue],
  ],
  SatelliteOn: [
    [24, 23, '1 1 22 21'],
    ['satellite-variant', green],
  ],
  SatelliteOff: [
    [23, 23, '1 1 22 22'],
    ['satellite-variant', pale],
    ['close-thick', red, 12, 18, 18],
  ],
  PlusIcon: [40, ['plus', black]],
  MinusIcon: [40, ['minus', black]],
  MapDirection: [40, ...on(white, 'directions', blue, 15)],
  TrafficLight: [40, ...on(white, 'traffic-light', dim)],
  TrafficLightWithBorder: [40, ...on(white, 'traffic-light', dim), ['ring', blue]],
  ListGrey: [
    [9, 10, '2.5 4.5 18.5 15'],
    ['format-list-bulleted', grey],
  ],
  ListWhite: [
    [9, 10, '2.5 4.5 18.5 15'],
    ['format-list-bulleted', white],
  ],
  PointerGrey: [
    [9, 12, '5 2 14 20'],
    ['map-marker', grey],
  ],
  PointerWhite: [
    [9, 12, '5 2 14 20'],
    ['map-marker', white],
  ],
  MoreIcon: [24, ['dots-vertical', dim]],
  Copy: [
    [12, 12, '1 1 22 22'],
    ['content-copy', brand],
  ],
  Speed: [40, ...on(redGround, 'speedometer', red)],
  SpeedMeter: [
    [18, 18, '2 2 20 20'],
    ['speedometer', blue],
  ],
  DistanceMarker: [
    [15, 16, round],
    ['map-marker-distance', blue],
  ],
  IgnitionOn: [
    [30, 29, round],
    ['key-variant', green],
  ],
  IgnitionOff: [
    [30, 29, round],
    ['key-variant', grey],
  ],
  NoSignalNetworkBar: [24, ['signal-off', grey]],
  Engine: [40, ...on(blueGround, 'engine', blue)],
  EngineIcon: [30, ...on(greenGround, 'engine', green)],
  EngineIconRed: [30, ...on(redGround, 'engine-off', red)],
  HardBrake: [40, ...on(yellowGround, 'car-brake-alert', orange)],
  HardBrakeIcon: [24, ['car-brake-alert', dim]],
  Sos: [80, ['disc', redGround], ['disc', red, 20], ...word('sos', white, 17)],
  SosAlert: [40, ['disc', red], ...word('sos', white, 19)],
  Unplug: [40, ...on(redGround, 'power-plug-off', red)],
  LowBattery: [40, ...on(redGround, 'battery-20', red)],
  Geo: [40, ...on(greenGround, 'map-marker-radius', green)],
  SpyVoice: [40, ...on(blueGround, 'microphone', blue)],
  AlertIcon: [30, ...on(yellowGround, 'bell-cog', orange)],
  NotificationIcon: [56, ...on(blueGround, 'bell', blue, 14)],
  HelplineIcon: [30, ...on(redGround, 'headset', brand, 14)],
  PackageIcon: [30, ...on(blueGround, 'package-variant-closed', blue, 14)],
  ShareIcon: [20, ['share-variant', blue]],
  ReceiptIcon: [30, ...on(greenGround, 'receipt-text', green, 14)],
  SettingsIconPrimaryColor: [24, ['cog', blue]],
  PlayBackRoundSplit: [28, ...on(blueGround, 'play', blue, 16), ['ring', blue]],
  SearchAndLocation: [120, ...on(blueGround, 'map-search', blue, 15)],

  // GPS tracker: sharing a truck's tracking and emergency numbers
  ShareTruckEmptyListLogo: [
    [200, 122, '0 0 39.4 24'],
    ...truck(blue, yellow, 20, 10, 13),
    ['share-variant', grey, 7, 23.5, 12],
    ['cellphone', dim, 20, 33, 12],
    ['map-marker', red, 8, 33, 11.5],
  ],
  ShareLogoRoundBackground: [40, ...on(blueGround, 'share-variant', blue, 14)],
  AvatarDefault: [40, ...on(blueGround, 'account', blue, 19)],
  AvatarGrayBackGround: [40, ...on(greyGround, 'account', grey, 19)],
  MinusCircleTwoTone: [24, ...on(redGround, 'minus', red, 18), ['ring', red]],
  PermContactCalendar: [24, ['contacts', blue]],
  AddCircle: [24, ['plus-circle', blue]],
  CancelLogoWhite: [24, ['close-circle', white]],
  GroupBlack: [24, ['account-group', black]],

  // GPS history, geofences, packages and tracker receipts
  PlayIconVector: [
    [11, 11.5, '7 5 14 14'],
    ['play', white],
  ],
  Play: [40, ...on(blue, 'play', white, 18)],
  Pause: [40, ...on(blue, 'pause', white, 16)],
  Replay: [40, ...on(blue, 'replay', white, 15)],
  PlayButtonRoundedDisabled: [40, ...on(pale, 'play', white, 18)],
  LeftActive: [24, ['chevron-left', blue]],
  LeftInactive: [24, ['chevron-left', grey]],
  RightActive: [24, ['chevron-right', blue]],
  RightArrowIcon: [24, ['arrow-right', dim]],
  RightAngularBrace: [
    [10, 16, right],
    ['chevron-right', black],
  ],
  Next: [24, ['chevron-right-circle', blue]],
  DownArrow: [24, ['arrow-down', dim]],
  UpArrow: [24, ['arrow-up', dim]],
  InvertedDownArrow: [24, ['chevron-up', grey]],
  ArrowPrimaryDown: [24, ['chevron-down', blue]],
  CalendarIcon: [20, ['calendar-month', blue]],
  BlueDotIcon: [16, ['disc', blueGround], ['disc', blue, 14]],
  MarkerBlack: [40, ['map-marker', black]],
  StopageMarker: [40, ['map-marker', red], ['disc', white, 9, 12, 9], ['stop', red, 9, 12, 9]],
  HardBreak: [40, ...on(blueGround, 'car-brake-alert', blue)],
  Direction: [24, ['directions', blue]],
  EngineNew: [40, ...on(blueGround, 'engine-off', blue)],
  DistanceLineRounded: [40, ...on(blueGround, 'map-marker-path', blue, 14)],
  DistanceMarkBlackWhite: [80, ...on(greyGround, 'map-marker-distance', black, 15)],
  ReportsPageWithBar: [28, ...on(blueGround, 'file-chart', blue, 14)],
  AddWhite: [24, ['plus', white]],
  BuyGps: [80, ['disc', blueGround], ['cart', blue, 13, 11.5, 14.5], ['map-marker', red, 9, 13, 6]],
  BasicPackageIcon: [48, ...on(greyGround, 'medal', '#B8651B')],
  StandardPackageIcon: [48, ...on(blueGround, 'medal', blue)],
  PremiumPackageIcon: [48, ...on(yellowGround, 'crown', yellow)],
  GpsDeviceIcon: [24, ['router-wireless', dim]],
  GpsDeviceRound: [40, ...on(blueGround, 'router-wireless', blue)],
  ReceiptLogoGreen: [40, ...on(greenGround, 'receipt-text-check', green, 14)],
  NoReceipt: [80, ...on(greyGround, 'receipt-text-remove', grey)],
  MapPinGrey: [24, ['map-marker', grey]],

  // Vendor trips
  YellowBlueTruckIcon: [40, ...truck(yellow, blue)],
  YellowMiniTruckIcon: [24, ['truck', yellow]],
  YellowRoundTruckIcon: [40, ...on(yellow, 'truck', white)],
  YellowRoundDriverIcon: [40, ...on(yellow, 'account-tie-hat', white)],
  AlreadySavedTruckIcon: [
    80,
    ['disc', yellowGround],
    ...truck(blue, yellow, 17),
    ['check-circle', green, 8, 18, 18],
  ],
  AlreadySavedDriverIcon: [
    80,
    ...on(yellowGround, 'account-tie-hat', blue, 16),
    ['check-circle', green, 8, 18, 18],
  ],
  RedBorderedTruckIcon: [80, ...on(white, 'truck', red, 14), ['ring', red]],
  RedBorderedDriverIcon: [80, ...on(white, 'account-tie-hat', red, 14), ['ring', red]],
  GreyDriverIcon: [24, ['account-tie-hat', grey]],
  GreyEditIcon: [24, ['pencil', grey]],
  EmptyDriver: [120, ...on(greyGround, 'account-tie-hat', grey, 16)],
  MyTruckListEmpty: [120, ...on(greyGround, 'truck', grey, 16)],
  TotalBidIcon: [24, ['gavel', blue]],
  WhiteHammerIcon: [24, ['gavel', white]],
  TakaBlackIcon: [24, ['currency-bdt', black]],
  PlusIconBlueVendor: [32, ...on(blueGround, 'plus', blue, 18)],
  MinusIconBlue: [32, ...on(blueGround, 'minus', blue, 18)],
  PlusIconGrey: [32, ...on(greyGround, 'plus', grey, 18)],
  MinusIconGrey: [32, ...on(greyGround, 'minus', grey, 18)],
  BlueRoundedPlus: [24, ['plus-circle-outline', blue]],
  BlueCallIcon: [20, ['phone', blue]],
  CallLogoWhite: [20, ['phone', white]],
  LocationIconBlue: [24, ['map-marker', blue]],

  // Truck buy/sell
  Location: [24, ['map-marker-outline', dim]],
  LocationIcon: [24, ['map-marker', dim]],
  PriceTagIcon: [24, ['tag', dim]],
  SortIcon: [24, ['sort', dim]],
  SearchIcon: [24, ['magnify', dim]],
  RefreshIcon: [24, ['refresh', blue]],
  DropdownIconBlue: [24, ['menu-down', blue]],
  PlusIconWhite: [20, ['plus', white]],
  EmptyAddIcon: [120, ...on(greyGround, 'bullhorn', grey, 14)],
  BlueColorAddIcon: [24, ['plus-box', blue]],
  EditIcon: [20, ['pencil-outline', blue]],
  EditIcon2: [24, ['square-edit-outline', blue]],
  PendingPost: [
    120,
    ...on(yellowGround, 'file-document', blue, 15),
    ['disc', white, 9, 18, 18],
    ['clock', orange, 9, 18, 18],
  ],
  PendingImage: [
    80,
    ...on(greyGround, 'image', grey),
    ['disc', white, 9, 18, 18],
    ['clock', orange, 9, 18, 18],
  ],
  UserDefault: [40, ...on(pale, 'account', white, 20)],
  QuestionIcon: [24, ['comment-question-outline', dim]],
  QuestionIconFill: [24, ['comment-question', blue]],
  QuestionSmall: [
    [14, 14, round],
    ['help-circle-outline', dim],
  ],
  AnswerIconFill: [24, ['comment-check', green]],
  Report: [24, ['flag', red]],

  // Ratings, trip performance, referral, help and service points
  Announcement: [80, ...on(blueGround, 'bullhorn', blue, 14)],
  RightGreen: [80, ...on(greenGround, 'check-circle', green, 19)],
  WarningYellow: [80, ...on(yellowGround, 'alert', yellow)],
  Rating: [24, ['star-half-full', yellow]],
  CompletionRate: [36, ...on(greenGround, 'chart-donut', green, 16)],
  YellowStarInCircle: [36, ...on(yellowGround, 'star', yellow, 16)],
  RatingStarYellow: [
    [11, 12, star],
    ['star', yellow],
  ],
  Star: [
    [14, 13.3, star],
    ['star', yellow],
  ],
  WhiteStar: [
    [14, 13.3, star],
    ['star', white],
  ],
  GreyStar: [
    [14, 13.3, star],
    ['star', pale],
  ],
  BlueStar: [24, ['star', blue]],
  StarRatingWithWhiteCenter: [
    [25, 30, round],
    ['star-outline', yellow],
  ],
  TotalLiked: [40, ...on(yellowGround, 'thumb-up', yellow, 14)],
  TotalFav: [40, ...on(redGround, 'heart', red, 14)],
  ThumbsUp: [24, ['thumb-up', green]],
  Like: [80, ...on(greenGround, 'thumb-up', green, 14)],
  LikeWhite: [24, ['thumb-up', white]],
  Dislike: [24, ['thumb-down-outline', red]],
  NoReview: [120, ...on(greyGround, 'star-off', grey, 15)],
  SortRating: [24, ['sort-variant', blue]],
  MenuIconForReport: [24, ['dots-vertical', grey]],
  DisabledThreeDot: [24, ['dots-vertical', pale]],
  NotePad: [24, ['notebook', blue]],
  InviteAndGet: [
    [173, 152, '0 0 27.4 24'],
    ['disc', blueGround, 24, 13.7],
    ['account-group', blue, 17, 13.7, 14],
    ['gift', brand, 8, 13.7, 5.5],
  ],
  HowToRefer: [
    [302, 151, '0 0 48 24'],
    ['disc', blueGround, 13, 7],
    ['share-variant', blue, 8, 7],
    ['arrow-right', grey, 5, 15.5],
    ['disc', yellowGround, 13, 24],
    ['truck', orange, 8.5, 24],
    ['arrow-right', grey, 5, 32.5],
    ['disc', greenGround, 13, 41],
    ['currency-bdt', green, 8, 41],
  ],
  CopyBlack: [24, ['content-copy', black]],
  Chalan: [24, ['receipt-text', blue]],
  Mobile: [24, ['cellphone', blue]],
  CallGrey: [20, ['phone', grey]],
  DirectionBlue: [20, ['directions', blue]],

  // Drawn by no screen
  Verified: [24, ['shield-check', blue]],
  Shield: [24, ['shield', blue]],
  UserModal: [80, ...on(blueGround, 'account', blue, 16)],
  CameraRound: [40, ...on(blueGround, 'camera', blue, 14)],
  DownloadOutlinedLogo: [24, ['download-outline', blue]],
  TruckLogoRed: [
    [22, 16, '1 4 22 16'],
    ['truck', brand],
  ],
  QvTrackerLogo: [40, ['mark', brand], ['map-marker', brand, 9, 11.5, 11.5]],
  ExpressLogo: [24, ['truck-fast', brand]],
  CancelLogo: [24, ['cancel', red]],
  Destination: [24, ['map-marker-check', green]],
  Decrease: [24, ['trending-down', red]],
  Ellipse: [10, ['disc', grey]],
  RightIconRed: [24, ['check', red]],
  LeftArrow: [24, ['arrow-left', dim]],
  DropdownUpIcon: [
    [10, 5, triangle],
    ['menu-up', white],
  ],
  HeavyProduct: [24, ['weight', dim]],
  WrappedGift: [24, ['gift', brand]],
  ReferIcon: [24, ['account-multiple-plus', blue]],
  GPS: [24, ...word('gps', blue, 22)],
  GpsIcon: [24, ['crosshairs-gps', dim]],
  GpsDeviceGrey: [24, ['router-wireless', grey]],
  TruckIconGps: [24, ['truck', blue, 20, 12, 15], ['crosshairs-gps', red, 9, 8, 6]],
  TruckMarker: [40, ['map-marker', blue], ['disc', white, 10, 12, 9], ['truck', blue, 7, 12, 9]],
  SettingsIcon: [24, ['cog', black]],
  SpyVoiceIcon: [24, ['microphone', dim]],
  GpsMapHistory: [24, ['history', blue]],
  StoppageIcon: [24, ['octagon', red]],
  PlayIcon: [24, ['play', blue]],
  PlayIconWhite: [24, ['play', white]],
  PlayButtonPrimaryRounded: [24, ['play-circle', blue]],
  Speed1X: [24, ...word('1x', blue, 28)],
  SpeedDot5X: [24, ['disc', blue, 2.5, 2.5, 16], ...word('5x', blue, 25, 13)],
  SpeedDot25X: [24, ['disc', blue, 2, 1.5, 15], ...word('25x', blue, 20, 13)],
  NoGeoFence: [120, ...on(greyGround, 'map-marker-off', grey, 16)],
  GroupWhite: [24, ['account-group', white]],
  CurrentLocation: [
    [48, 48, '0 0 48 48'],
    ['locationDisc', white],
    ['locationTarget', black],
    ['locationTicks', black],
  ],
} satisfies Record<string, Picture>;
