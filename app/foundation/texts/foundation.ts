import { bengaliDigits } from '../bengaliDigits';
import { settings } from '../settings';

const { helpline, insurancePhone, insuranceEmail } = settings;

export const foundation = {
  Account_Ban_Details1: [
    'বেশি ট্রিপ বাতিল করায় আপনার একাউন্টটি ',
    'Because too many trips were cancelled, your account is suspended for ',
  ],
  Account_Ban_Details2: [' দিনের জন্য স্থগিত করা হয়েছে। ', ' day(s). '],
  Account_Ban_Details3: [
    'এই সময়ে নতুন ট্রিপ নিতে পারবেন না। ',
    'You cannot take new trips until then. ',
  ],
  Account_Ban_Details4: ['বিস্তারিত জানতে হেল্পলাইনে কল করুন।', 'Call the helpline for details.'],
  Account_Ban_Time_1: ['প্রথম বার:', 'First time:'],
  Account_Ban_Time_2: ['দ্বিতীয় বার:', 'Second time:'],
  Account_Ban_Time_3: ['তৃতীয় বার:', 'Third time:'],
  Account_Ban_Time_4: ['চতুর্থ এবং পরবর্তী বার:', 'Fourth time and after:'],
  Account_Ban_Time_Below: ['কত বারে কত দিন, নিচে দেখুন:', 'How many days each time:'],
  Account_Suspended: [' থাকলে আপনার একাউন্ট স্থগিত হয়ে যাবে।', ', your account will be suspended.'],
  ActiveTripDetails_Other_error_text: ['কমপক্ষে ১০ অক্ষরে লিখতে হবে', 'Write at least 10 characters'],
  Add_Account_Number_Digits: ['একাউন্ট যোগ করুন (১১ ডিজিট নাম্বার)', 'Add account (11-digit number)'],
  Add_Point: ['১ পয়েন্ট যোগ (+১)', '1 point is added (+1)'],
  Always: ['সবসময়', 'Always'],
  amar_truck: ['আপনার ট্রাক', 'Own Truck'],
  Balance_Customer_care_call_time: [
    'সকাল ৮ টা থেকে রাত ১২ টা পর্যন্ত',
    'From 8 in the morning to 12 at night',
  ],
  basic_package_tooltip: [
    'বেসিক প্যাকেজে বিগত ৩০ দিনের দূরত্ব দেখতে পারবেন',
    'The basic package shows the distances of the last 30 days',
  ],
  BiddingTripDetailsPage_Confirm_bid: ['বিডটি কনফার্ম করুন', 'Confirm the bid'],
  BiddingTripDetailsPage_Five_time: ['৫ বারের ', 'more than 5 times '],
  buyPackageMsg: [
    'জিপিএস সার্ভিসের সাবস্ক্রিপশন কেনা হয়নি',
    'No GPS service subscription has been bought',
  ],
  "Can't_Take_Trip": ['ট্রিপ নিতে পারবেন না!', 'You cannot take trips!'],
  Can_Select_Maximum_5_Pictures: [
    'সর্বোচ্চ ৫ টি ছবি নির্বাচন করতে পারবেন',
    'You can select at most 5 pictures',
  ],
  Can_Take_New_Trips: [
    'থাকলে নির্বিঘ্নে নতুন ট্রিপ নিতে পারবেন।',
    'you can take new trips without trouble.',
  ],
  Cancel: ['বাতিল', 'Cancel'],
  Cancel_Trip_Point: [' হবে এবং বাতিল ট্রিপের জন্য ', ', and for each cancelled trip '],
  Default_Package_Subtitle: [
    '২৮ ফেব্রুয়ারি পর্যন্ত ফ্রি জিপিএস সার্ভিস পাবেন',
    'You get the GPS service free until 28 February',
  ],
  Dont_Share_More_Than_Ten: [
    'একসাথে ১০টির বেশি একাউন্টের সাথে শেয়ার করা যাবেনা',
    'You cannot share with more than 10 accounts at once',
  ],
  Duration_of_ban: ['কত দিনের জন্য স্থগিত হয়:', 'How long it lasts:'],
  Duration_of_ban_Ans1: [
    ' প্রথম বার একাউন্ট স্থগিত হয়',
    ' the first time, your account is suspended for',
  ],
  Duration_of_ban_Ans2: [
    'দিনের জন্য। এরপর যত বার স্থগিত হবে, সময় তত বাড়বে।',
    'day(s). Each time after that it lasts longer.',
  ],
  Each: ['প্রতি', 'After every'],
  Edit_Truck: ['ট্রাক এডিট করুন', 'Edit truck'],
  Exit_app_Toast: ['অ্যাপ থেকে বের হতে আরেকবার চাপুন', 'Press again to leave the app'],
  Fall_Into: [' চলে যাবেন।', '.'],
  For_More_Info: ['আরও জানতে কী করবেন?', 'Where can you learn more?'],
  For_More_Info_Ans_1: ['হেল্পলাইনে কল করুন', 'Call the helpline'],
  For_More_Info_Ans_2: ['আমাদের নীতিমালা পড়ুন', 'Read our policies'],
  'Get_100%_Product': ['অ্যাপেই পাবেন ১০০% আসল প্রোডাক্ট', 'Get 100% genuine products in the app'],
  Get_GPS_Device: [
    'জিপিএস নিয়ে মোবাইলেই দেখুন ট্রাকের অবস্থান',
    'Get GPS and see on your mobile where your truck is',
  ],
  Get_Insurance: ['অ্যাপেই নিন লাইফ ইনস্যুরেন্স', 'Get your life insurance in the app'],
  Get_Product_In_App: ['অ্যাপেই পাবেন ', 'Get it in the app: '],
  Give_11_Digit_Correct_Mobile_Number: [
    'নতুন নাম্বার যোগ করতে ১১ ডিজিটের সঠিক মোবাইল নাম্বার দিন',
    'Enter the correct mobile number of 11 digits to add a new number',
  ],
  gps_device: ['জিপিএস ডিভাইস', 'GPS Device'],
  GPS_Sub_Details: [
    '১ ডিসেম্বর থেকে জিপিএস সার্ভিস পেতে সাবস্ক্রিপশন প্রয়োজন হবে',
    'From 1 December you need a subscription for the GPS service',
  ],
  Have_To_Reenter_Pin_For_Security_Purpose: [
    'নিরাপত্তা জনিত কারণে আপনার পিন নাম্বারটি আবার দিতে হবে।',
    'For security reasons you have to enter your PIN number again.',
  ],
  Highest_15_Character: ['সর্বোচ্চ ১৫ টি অক্ষর', 'At most 15 characters'],
  Home_DashBoard_New_Badge: ['নতুন', 'New'],
  How_It_Works: ['যেভাবে কাজ করে', 'How it works'],
  How_To_Improve_Performance: [
    'ট্রিপ পারফর্মেন্স কীভাবে বাড়াবেন?',
    'How can you improve your trip performance?',
  ],
  How_To_Improve_Performance_Ans_1: ['ট্রিপের তথ্য দেখে নিন:', 'Check the trip first:'],
  How_To_Improve_Performance_Ans_2: [
    ' ট্রিপ নেয়ার আগে লোড পয়েন্ট, আনলোড পয়েন্ট, সময় ও ভাড়া ভালোভাবে দেখে নিন।',
    ' before you take a trip, look carefully at the load point, the unload point, the time and the fare.',
  ],
  How_To_Improve_Performance_Ans_3: ['ট্রাক ও ড্রাইভার তৈরি রাখুন:', 'Have a truck and driver ready:'],
  How_To_Improve_Performance_Ans_4: [
    ' ট্রাক ও ড্রাইভার সময়মতো পাঠাতে পারলে তবেই ট্রিপ নিন।',
    ' take a trip only when you can send them on time.',
  ],
  How_To_Improve_Performance_Ans_5: ['ট্রিপ বাতিল করবেন না:', 'Do not cancel trips:'],
  How_To_Improve_Performance_Ans_6: [
    ' ট্রিপ নেয়ার পর বাতিল করলে পয়েন্ট কমে যায়।',
    ' cancelling a trip that you have taken costs you a point.',
  ],
  How_To_Improve_Performance_Ans_7: ['ট্রিপ সম্পন্ন করুন:', 'Finish your trips:'],
  How_To_Improve_Performance_Ans_8: [
    ' মালামাল পৌঁছে দেয়ার পর অ্যাপে ট্রিপটি শেষ করলে পয়েন্ট যোগ হয়।',
    ' once the goods are delivered, finish the trip in the app to earn a point.',
  ],
  How_To_Improve_Performance_Ans_Title: [
    'ট্রিপ পারফর্মেন্স ভালো রাখতে:',
    'To keep your trip performance high:',
  ],
  If_Score_Negative: [' হলে আপনি ', ': you enter the '],
  Images_Larger_Than_1MB_Are_Not_Acceptable: [
    '1MB এর বড় ছবি গ্রহন যোগ্য নয়',
    'Pictures larger than 1 MB are not accepted',
  ],
  Images_Larger_Than_5MB_Are_Not_Acceptable: [
    '5MB এর বড় ছবি গ্রহণযোগ্য নয়',
    'Pictures larger than 5 MB are not accepted',
  ],
  In_Review_Posts_Of_Yours_Description: [
    'আপনার বিজ্ঞাপন পাবলিশ করার জন্য সর্বোচ্চ ২৪ ঘণ্টা সময় লাগতে পারে। ',
    'It may take up to 24 hours to publish your ad.',
  ],
  'Insurance_T&C2': [
    `ইনস্যুরেন্স পলিসি সম্পর্কে যেকোনো প্রশ্ন থাকলে গার্ডিয়ান লাইফ ইনস্যুরেন্সের কাস্টমার কেয়ারে যোগাযোগ করুন। হটলাইন: ${bengaliDigits(insurancePhone)}, ইমেইল: ${insuranceEmail}`,
    `If you have any question about the insurance policy, contact the customer care of Guardian Life Insurance. Hotline: ${insurancePhone}, email: ${insuranceEmail}`,
  ],
  'Last_Update:': ['লাস্ট আপডেটঃ ', 'Last update: '],
  Life_Insurance: ['লাইফ ইনস্যুরেন্স', 'Life insurance'],
  Limit_Cross_Warning: [
    'আপনার সাথে ইতোমধ্যে ১০০ টি ট্রাকের জিপিএস শেয়ার করা আছে। শেয়ার করা বাকি ট্রাকের জিপিএস দেখতে চাইলে এই ১০০ টি ট্রাক থেকে কিছু ট্রাক বাদ দিন।',
    'The GPS of 100 trucks is already shared with you. To see the GPS of the other shared trucks, remove some of these 100 trucks.',
  ],
  Max_Account_Can_Save_1: ['সর্বোচ্চ ', 'You can save up to '],
  Max_Account_Can_Save_2: [' টি একাউন্ট সেভ সম্ভব', ' accounts'],
  Max_Geofence_Add1: [
    'আপনার বর্তমান প্যাকেজে একটি ট্রাকের জন্য সর্বোচ্চ ',
    'With your current package, the most geofences you can add for one truck: ',
  ],
  Max_Geofence_Add2: ['টি জিওফেন্স যোগ করতে পারবেন', '.'],
  ModalOTPcodeError_If_your_mobile_number_is_correct_try_again: [
    '২. মোবাইল নাম্বার সঠিক হলে ১ ঘণ্টা পর আবার চেষ্টা করুন',
    '2. If your mobile number is correct, try again after 1 hour',
  ],
  ModalOTPcodeError_Please_check_mobile_number: [
    '১. আপনার মোবাইল নাম্বারটি চেক করুন',
    '1. Check your mobile number',
  ],
  ModalPrevtransNoDetails_only30days: [
    'অ্যাপে কেবলমাত্র শেষ ৩০ দিনের ট্রিপের বিস্তারিত তথ্য দেখা যায়',
    'The app shows the details of the last 30 days of trips only',
  ],
  ModalTruckDocumentSubmitted_Sent_for_verification: [
    `ধন্যবাদ! আপনার ট্রাকের কাগজপত্র ভেরিফিকেশনের জন্য পাঠানো হয়েছে। ৭ দিনের মধ্যে হেল্পলাইন ${bengaliDigits(helpline)} থেকে আপনাকে কল করা হবে।`,
    `Thank you! Your truck documents have been sent for verification. Our helpline ${helpline} will call you within 7 days.`,
  ],
  ModalTruckDocumentUpdated_We_received_your_documents: [
    `আমরা আপনার ট্রাকের কাগজপত্র পেয়েছি। ৭ দিনের মধ্যে হেল্পলাইন ${bengaliDigits(helpline)} থেকে আপনাকে কল করা হবে।`,
    `We have received your truck documents. Our helpline ${helpline} will call you within 7 days.`,
  ],
  ModalUpdateNeeded_Current_Version: ['বর্তমান ভার্সনঃ', 'Current Version:'],
  ModalUpdateNeeded_New_Version: ['নতুন ভার্সনঃ', 'New Version:'],
  ModalUpdateNeeded_Update_Now: ['আপডেট করুন', 'Update Now'],
  ModalUpdateNeeded_Update_Required: ['আপডেট প্রয়োজন', 'Update Required'],
  ModalWantToAddTruck_option_to_add_more_truck_in_your_profile_is_locked: [
    `আপনার প্রোফাইলে আরও ট্রাক যোগ করার অপশনটি লক করা আছে। নতুন ট্রাক যোগ করতে হেল্পলাইন ${bengaliDigits(helpline)} নাম্বারে কল করুন।`,
    `The option to add more trucks to your profile is locked. To add a new truck, call our helpline ${helpline}.`,
  ],
  Must_Be_Positive: ['টি ট্রিপের মধ্যে আপনার স্কোর', 'trips your score must turn'],
  'Must_go.': ['যেতে হবে।', 'again.'],
  Need_Pin_For_Withdraw: [
    '৪ ডিজিটের পিনটি টাকা উত্তোলনের সময় প্রয়োজন হবে',
    'You need the 4-digit PIN when you withdraw money',
  ],
  Need_Time_To_Publish: [
    'আপনার বিজ্ঞাপনটি পাবলিশ করার জন্য সর্বোচ্চ ২৪ ঘণ্টা সময় লাগতে পারে।',
    'It may take up to 24 hours for your ad to be published.',
  ],
  Negative: ['নেগেটিভ', 'negative'],
  Negative_After_Trips: ['টি ট্রিপের পরেও আপনার স্কোর ', 'trips, if your score stays '],
  Not_Have_Enough_Balance: ['পর্যাপ্ত ব্যালেন্স নাই', 'Not enough balance'],
  Not_now: ['এখন না', 'Not now'],
  Of: [' পরবর্তী', ': over the next'],
  Of_Truck: ['ট্রাকের', 'For your truck:'],
  Package_Renew_Button: ['রিনিউ করুন', 'Renew'],
  Point_For_Completed_Trip: ['প্রতিটা সম্পন্ন ট্রিপের জন্য ', 'For each finished trip '],
  'positive(+)': ['পজিটিভ (+)', 'positive (+)'],
  Positive_Space: [' পজিটিভ ', ' positive '],
  Product: ['প্রোডাক্ট', 'Product'],
  Reasons_of_ban: [
    'একাউন্ট কেন এবং কত দিনের জন্য স্থগিত হয়?',
    'Why and for how long is an account suspended?',
  ],
  Reasons_of_ban_Ans_1: ['স্কোর নেগেটিভ থাকলে:', 'Negative score:'],
  Reasons_of_ban_Ans_2: [
    ' ওয়ার্নিং পর্যায়ের ট্রিপগুলোর পরেও স্কোর নেগেটিভ থাকলে একাউন্ট স্থগিত হয়ে যায়।',
    ' if your score is still negative after the trips of the Warning Phase, your account is suspended.',
  ],
  Reasons_of_ban_Ans_3: ['বেশি ট্রিপ বাতিল করলে:', 'Too many cancelled trips:'],
  Reasons_of_ban_Ans_4: [
    ' প্রতিটা বাতিল ট্রিপে ১ পয়েন্ট কমে, তাই বার বার বাতিল করলে স্কোর নেগেটিভ হয়ে যায়।',
    ' every cancelled trip takes 1 point away, so your score soon turns negative.',
  ],
  Reasons_of_ban_Ans_5: ['স্থগিত থাকা অবস্থায়:', 'While your account is suspended:'],
  Reasons_of_ban_Ans_6: [
    ' নতুন ট্রিপ নিতে পারবেন না, তবে চলতি ট্রিপগুলো সম্পন্ন করতে পারবেন।',
    ' you cannot take new trips, but you can finish your active ones.',
  ],
  Reasons_of_ban_Ans_Title: [
    'যে কারণে আপনার একাউন্ট স্থগিত হতে পারে:',
    'Your account can be suspended for these reasons:',
  ],
  Reference_Code: ['রেফারেন্স কোড', 'Reference Code'],
  referral_Bonus_text: [
    'রেফার করে জিতে নিন সর্বোচ্চ ২৫,০০০ টাকা বোনাস',
    'Refer and win a bonus of up to 25,000 taka',
  ],
  referral_Details_3: [
    'রেজিস্ট্রেশন করার ৭ দিনের মধ্যে আপনার বন্ধুকে Qorvan এ্যাপের মাধ্যমে প্রথম ট্রিপটি নিতে উৎসাহিত করুন এবং জিতে নিন আপনার প্রথম রেফারেল বোনাস। ',
    'Encourage your friend to take a first trip with the Qorvan app within 7 days of registering, and win your first referral bonus. ',
  ],
  Remember: ['মনে রাখবেন:', 'Remember:'],
  Remember_Ans: [
    ' স্কোর পজিটিভ থাকলে আপনি নির্বিঘ্নে ট্রিপ নিতে পারবেন।',
    ' as long as your score is positive, you can take trips without trouble.',
  ],
  Score_After_X_Trips: ['টি ট্রিপের পরে আপনার স্কোর ', 'trips done and your score is '],
  Score_Reset: [
    'টি ট্রিপ নেয়ার পরে আপনার স্কোর আবার নতুন করে শুরু হবে।',
    'trips your score starts again from zero.',
  ],
  See_Last_30days_History: ['বিগত ৩০ দিনের হিস্টরি দেখুন', 'See the history of the last 30 days'],
  See_Last_30days_Playback: ['৩০ দিনের প্লেব্যাক দেখুন', 'See the playback of 30 days'],
  See_Last_30days_Report: ['৩০ দিনের রিপোর্ট দেখুন', 'See the report of 30 days'],
  Select_Day_Clicking_On_Today: [
    '“আজকে” তে ক্লিক করার মাধ্যমে ক্যালেন্ডার থেকে গত ৩০ দিনের যেকোনো দিন সিলেক্ট করতে পারবেন',
    'Tap “Today” to select any of the last 30 days from the calendar',
  ],
  Set_New_4_Digit_Pin: ['নতুন ৪ ডিজিটের পিন সেট করুন', 'Set a new 4-digit PIN'],
  Settingspage_LOGOUT: ['লগআউট', 'Log out'],
  Stay_Positive: ['হতে হবে।', 'again.'],
  Subcription_End_Msg: ['জিপিএস সার্ভিসের মেয়াদ শেষ', 'The GPS service has expired'],
  Subscription_Renew_Msg_1: ['জিপিএস সার্ভিসের মেয়াদ আর মাত্র ', 'The GPS service expires in '],
  Subscription_Renew_Msg_2: [' দিন বাকি', ' day(s)'],
  Subtract_Point: ['১ পয়েন্ট বিয়োগ (-১)', '1 point is taken away (-1)'],
  Track_Your_Ad_Through_Part1: [
    'আপনার বিজ্ঞাপনটি পাবলিশ করার জন্য সর্বোচ্চ ২৪ ঘণ্টা সময় লাগতে পারে। বিজ্ঞাপনের অবস্থা জানতে ',
    'It may take up to 24 hours for your ad to be published. ',
  ],
  Trip_Ban_Details: [
    `বিশেষ কারণে আপনি এখন ট্রিপ নিতে পারবেন না। বিস্তারিত জানতে হেল্পলাইন ${helpline} নাম্বারে কল করুন।`,
    `For a particular reason you cannot take trips now. Call our helpline ${helpline} for details.`,
  ],
  TripDetailsPage_product_is_larger_than_7feet: [
    'মালামাল ৭ ফিটের বেশি লম্বা',
    'The goods are longer than 7 feet',
  ],
  TripDetailsPage_See_more: ['আরও দেখুন', 'See more'],
  // English counts without a counting word.
  TripDetailsPage_this: [' টি', ''],
  Truck_Document_Upload_Successful: [
    `ট্রাকের কাগজপত্র পাওয়া গেছে। ট্রাক ভেরিফাই করতে ৭ দিনের মধ্যে হেল্পলাইন ${bengaliDigits(helpline)} থেকে আপনাকে কল করা হবে।`,
    `Truck documents received. Our helpline ${helpline} will call you within 7 days to verify the truck.`,
  ],
  Truck_List: ['ট্রাকের লিস্ট', 'Truck list'],
  Truck_Selection_Warning: [
    'আপনাকে সর্বনিম্ন ১ টি ট্রাক নির্বাচন করতে হবে।',
    'Please select at least 1 truck',
  ],
  Truckaddpage_Any_document_issued_by_BRTA: [
    'BRTA থেকে দেয়া যেকোনো ১ টি কাগজ',
    'Any document issued by BRTA',
  ],
  Try_After_24hrs: ['২৪ ঘণ্টা পর আবার চেষ্টা করুন', 'Try again after 24 hours'],
  Valid_NID_Condition: [
    'পরিচয়পত্রের নাম্বার ১০, ১৩ অথবা ১৭ ডিজিটের হতে হবে ',
    'The national ID number must have 10, 13 or 17 digits',
  ],
  Warning_At_First_Failed: [
    'প্রক্রিয়াটি সফল হয়নি। পুনরায় প্রক্রিয়া ব্যর্থ হলে আগামী ২৪ ঘন্টা আর চেষ্টা করতে পারবেন না।',
    'The process was not successful. If it fails again, you cannot try for the next 24 hours.',
  ],
  Warning_Details1: [
    'আপনি ওয়ার্নিং পর্যায়ে আছেন। পরবর্তী ',
    'You are in the Warning Phase. If your score is not positive after the next ',
  ],
  Warning_Details2: [' টি ট্রিপের মধ্যে স্কোর পজিটিভ না হলে ', ' trip(s), '],
  Warning_Details3: ['আপনার একাউন্ট স্থগিত হয়ে যাবে।', 'your account will be suspended.'],
  Warning_Phase: ['ওয়ার্নিং পর্যায়ে', 'Warning Phase'],
  Warning_Title: ['ওয়ার্নিং!', 'Warning!'],
  Way_To_Reduce_Ban_Time: ['স্থগিতের সময় যেভাবে কম রাখবেন:', 'How to keep suspensions short:'],
  Way_To_Reduce_Ban_Time_Ans: [
    ' একাউন্ট যত বার স্থগিত হয়, সময় তত বাড়ে। তাই ট্রিপ বাতিল না করে নিয়মিত সম্পন্ন করুন।',
    ' each new suspension lasts longer, so finish your trips and do not cancel them.',
  ],
  What_Factors_Can_Affect: ['কী কারণে ট্রিপ পারফর্মেন্স কমে যায়?', 'What lowers your trip performance?'],
  What_Factors_Can_Affect_Ans: [
    'ট্রিপ নেয়ার পর বাতিল করলে ট্রিপ পারফর্মেন্স কমে যায়। প্রতিটা বাতিল ট্রিপের জন্য ১ পয়েন্ট বিয়োগ হয়।',
    'Cancelling trips that you have taken. Every cancelled trip takes 1 point away.',
  ],
  What_Happens_if_Performance_is_Low: [
    'ট্রিপ পারফর্মেন্স কমে গেলে কী হয়?',
    'What happens when your trip performance is low?',
  ],
  What_Happens_if_Performance_is_Low_Ans_1: [
    'স্কোর নেগেটিভ হলে আপনি প্রথমে ওয়ার্নিং পর্যায়ে চলে যাবেন। এরপরও স্কোর পজিটিভ না হলে আপনার একাউন্ট ',
    'With a negative score you first enter the Warning Phase. If your score does not turn positive there, your account is ',
  ],
  What_Happens_if_Performance_is_Low_Ans_2: ['সাময়িকভাবে স্থগিত', 'temporarily suspended'],
  What_Happens_if_Performance_is_Low_Ans_3: [
    ' করা হবে এবং আপনি নতুন ট্রিপ নিতে পারবেন না।',
    ' and you cannot take new trips.',
  ],
  What_is_Trip_Performance: ['ট্রিপ পারফর্মেন্স কী?', 'What is trip performance?'],
  What_is_Trip_Performance_Ans_1: [
    'আপনি যত ট্রিপ নিয়েছেন তার মধ্যে কতগুলো সম্পন্ন করেছেন, তা ট্রিপ পারফর্মেন্স থেকে বোঝা যায়। প্রতি ',
    'Trip performance shows how many of your trips you finish. It is counted over every ',
  ],
  What_is_Trip_Performance_Ans_10: ['"৪"', '"4"'],
  What_is_Trip_Performance_Ans_11: [
    ' পয়েন্ট। আর বাতিল ট্রিপটির জন্য ১ পয়েন্ট বিয়োগ হবে।',
    ' points. The cancelled trip takes 1 point away.',
  ],
  What_is_Trip_Performance_Ans_2: ['৫ টি ', '5 '],
  What_is_Trip_Performance_Ans_3: [
    'ট্রিপ নিয়ে এটি হিসাব করা হয়। যেমন, আপনি যদি ',
    'trips. For example, if you take ',
  ],
  What_is_Trip_Performance_Ans_4: ['৫ টি ', '5 '],
  What_is_Trip_Performance_Ans_5: ['ট্রিপ নিয়ে ', 'trips and finish '],
  What_is_Trip_Performance_Ans_6: ['৪ টি ', '4 '],
  What_is_Trip_Performance_Ans_7: [
    'সম্পন্ন করেন, তাহলে আপনার ট্রিপ পারফর্মেন্স ',
    'of them, your trip performance is ',
  ],
  What_is_Trip_Performance_Ans_8: ['৮০% ', '80% '],
  What_is_Trip_Performance_Ans_9: [
    'এবং সম্পন্ন ট্রিপের জন্য আপনি পাবেন ',
    'and your finished trips earn you ',
  ],
  Will_Be: [' হবে।', '.'],
  Write_11_Digit_Account_No: ['১১ ডিজিটের একাউন্ট নাম্বার লিখুন', 'Enter the 11-digit account number'],
  Your_Score: ['আপনার স্কোর', 'While your score is'],
} as const;
