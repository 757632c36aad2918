// ThanksUI.prefab
Farewell { objectName: "ThanksUI" }
